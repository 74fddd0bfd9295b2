#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/shipModule/ShipBuyData.h"
#include "ovri/module/shipModule/ShipBuyFleetUI.h"
#include "ovri/module/shipModule/ShipDetailUI.h"

namespace ovri {

/// A carrier on sale, as it would be at its top level. It is opened with a ShipOffer.
class ShipBuyDetailModule : public BaseWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;

    ShipOffer _offer;
    Ref<ShipDetailUI> _detail;
    Ref<ShipBuyFleetUI> _fleet;
};

}  // namespace ovri
