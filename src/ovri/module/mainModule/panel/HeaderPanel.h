#pragma once

#include "ovri/module/BasePage.h"
#include "ovri/util/WorldUtil.h"

namespace ovri {

class AvatarView;
class Bar;
class DigitRow;
class Label;
class Picture;

/// The strip along the top: experience, energy and the clock, and four controls that change with the scene. Whoever
/// hosts it tells it when to redraw.
class HeaderPanel : public BasePage {
public:
    explicit HeaderPanel(Borrowed<Node> container);

    void updateDatas();
    void updateSeverTime();
    void updateHeadImage();
    void changeShowBtn(SceneId scene);

private:
    /// An icon and a number, centred together on a key.
    struct Figure {
        Ref<Picture> icon;
        Ref<DigitRow> digits;

        void show(String text) const;
    };

    void doLoad(const LoadData&) override { updateDatas(); }
    void putHomeControls();
    void putWorldControls();

    Ref<Node> _home, _world;
    Ref<AvatarView> _portrait;
    Ref<Picture> _levelBox;
    Ref<Label> _level;
    Ref<Bar> _experience, _energy;
    Ref<DigitRow> _clock;
    Figure _vip, _power, _gold;
};

}  // namespace ovri
