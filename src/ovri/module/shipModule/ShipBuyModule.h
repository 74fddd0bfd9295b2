#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/shipModule/ShipBuyCell.h"

namespace ovri {

/// The carriers on sale for one berth, with badges on those that the player can afford and that beat the one that
/// lies there. It is opened with a ShipBuyData.
class ShipBuyModule : public TabWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void onSelectedTabFun(int) override { _list->reload(); }

    void updateBadges();
    /// Of the carrier in the berth; 0 for none.
    int qualityToBeat() const;

    ShipBuyData _purpose;
    Ref<ListOf<ShipBuyCell, HMshangchengCfg>> _list;
};

}  // namespace ovri
