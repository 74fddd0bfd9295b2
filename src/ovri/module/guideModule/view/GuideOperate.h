#pragma once

#include "engine/owner.h"
#include "ovri/data/GuideTables.h"
#include "ovri/event/EventName.h"
#include "ovri/module/common/TouchBlock.h"
#include "ovri/module/guideModule/view/LessonPatience.h"
#include "widgets/UIButton.h"

namespace ovri {

class GuideClick;

/// One operation of a guide at work. It does its action and waits for its end, which it tells once. One that cannot end
/// is passed over. In any case it leaves no lock, mask or line behind.
class GuideOperate : public Owner {
public:
    /// OPERATE_COMPLETE, with the operation.
    static constexpr Event<Int64> COMPLETE{EventName::OPERATE_COMPLETE.name};
    /// The window is gone in which the player was to tap: the lesson has to go back to where he opens it.
    static constexpr Event<> SETBACK{"GUIDE_SETBACK"};

    /// `hurries` if the last one could not be done, and what follows from it perhaps can't, either.
    void doOperate(Int64 operateId, bool hurries);
    bool isPassedOver() const { return _passedOver; }
    /// Whether the player has tapped where he was to.
    bool isTapped() const;
    void dispose() override;

private:
    bool isOver() const { return _over || isDisposed(); }
    /// Whether what a tap is to bring about is so already.
    bool isDone() const;

    void watchOver();
    void passOver();

    void awaitEvent();
    void awaitBuilding();
    void awaitScreen(const Event<String>& event);
    void watchButton();

    void act();
    void changeScene();
    void showGuideTalk();
    void sendMessage() const;

    void completeHandler();
    void release();

    YinDaoxiCfg _row;
    bool _over = false, _passedOver = false;
    bool _hurries = false;
    bool _locked = false;
    Ref<GuideClick> _click;
    LessonPatience _missing{0}, _scene{60};
    TouchBlock _block;
    Weak<UIButton> _btn;
    ListenerId _btnHandler = ListenerId::None;
};

}  // namespace ovri
