#pragma once

#include "ovri/module/common/Popup.h"

namespace ovri {

/// A box that shows the player's VIP level and gold as they are at its opening, and leads to the recharge window.
class RechargePrompt : public PopupModule {
protected:
    void updateData(const String& title, int vipLevel = 0);
};

/// For a player who lacks gold or, opened with a VipNeedData or with GameDef::ERROR_VIP_TOO_LOW as an int, a VIP level.
class NoGoldModule : public RechargePrompt {
    void doLoad(const LoadData& data) override;
};

/// For a player whose VIP trial has ended.
class VipExpireModule : public RechargePrompt {
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
