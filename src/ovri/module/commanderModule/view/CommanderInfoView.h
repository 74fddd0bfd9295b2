#pragma once

#include "engine/node.h"

namespace ovri {

class AvatarView;
class Bar;
class DigitRow;
class Text;

/// The commander's avatar, name, level, experience and energy.
class CommanderInfoView : public Node {
public:
    static constexpr double WIDTH = 630, HEIGHT = 156;

    explicit CommanderInfoView(const Options& options);

    void updateDatas();

private:
    void putAvatar();
    void showEnergy();

    Ref<AvatarView> _avatar;
    Ref<DigitRow> _vip;
    Ref<Text> _name, _level;
    Ref<Bar> _experience, _energy;
};

}  // namespace ovri
