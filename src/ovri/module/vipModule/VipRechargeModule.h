#pragma once

#include "ovri/module/common/BaseWindow.h"

namespace ovri {

class VipStatus;

/// Where the player buys gold. It waits for no reply: gold and VIP level come as pushed attributes.
class VipRechargeModule : public BaseWindow {
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData&) override { updataData(); }

    void putFirstCharge();
    void putOffers();
    void updataData();
    void lvUpNotify();

    Ref<VipStatus> _status;
};

}  // namespace ovri
