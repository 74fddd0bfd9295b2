#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

class Picture;
class UIPushButton;

/// The story that a new player sees once, before the tutorial: the raid on the old base, then the landing on the
/// island. It opens the world beneath itself, and hands over with GUIDE_FLY_TO_BASE.
class NewPlayerModule : public UIModule {
public:
    void dispose() override;

private:
    void toAdd() override;
    void doLoad(const LoadData& data) override;

    void initUI();
    bool clickBg(const Touch& touch);
    void createBombs();
    void start();
    /// Fades to black, does `action` unseen, and fades back.
    void showMask(
        double hold, Callback action, Callback ended = [] {});
    void secondStep();
    void onClickHandler();
    void showGuide();

    Ref<Node> _blackBg;
    Ref<Node> _edges;
    Ref<Picture> _bg;
    Ref<Node> _bombContainr;
    Ref<Picture> _tipImage;
    Ref<UIPushButton> _joinBtn;
    Ref<Node> _mask;
    bool _over = false;  // the story is told: a tap anywhere goes on
    bool _touchCounts = false;
    bool _showGuide = false;
};

}  // namespace ovri
