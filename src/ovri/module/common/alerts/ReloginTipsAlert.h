#pragma once

#include "ovri/module/common/alerts/AlertBox.h"

namespace ovri {

/// Offers to connect again or to leave.
class ReloginTipsAlert : public AlertBox {
public:
    ReloginTipsAlert(const String& text, FinishHandler clickHandler);

    /// OK counts down five seconds and then presses itself, unless the player is quicker.
    void startCountdown();

private:
    void showCount(int seconds);
    void onClick(AlertMode tag) override;

    Ref<UIPushButton> _yesBtn;
};

}  // namespace ovri
