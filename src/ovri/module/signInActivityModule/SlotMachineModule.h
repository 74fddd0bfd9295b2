#pragma once

#include <optional>

#include "ovri/data/GiftTables.h"
#include "ovri/module/common/ClaimButton.h"
#include "ovri/module/common/GainHold.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/Reel.h"
#include "ovri/net/Proto/Activity.h"

namespace ovri {

/// The slot machine that replaces the sign-in once its thirty days are over: one turn a day, and each reel gives what
/// it stops at.
class SlotMachineModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void doUnLoad(const LoadData& data, Unload reason) override;

    void updatePanel();
    void putReels(const MeiRiDengLuCfg& strips);
    void startScroll(const ActDayLoginLoteryRsp& result);
    void claim();

    Ref<Node> _machine;
    std::vector<Ref<Reel>> _reels;
    Ref<ClaimButton> _start;
    bool _isRunning = false;
    std::optional<GainHold> _hold;
};

}  // namespace ovri
