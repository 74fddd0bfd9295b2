#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/shipModule/ShipFightCell.h"

namespace ovri {

/// Lets the player choose the carrier that goes with an army. It is opened with a ShipFightData.
class ShipFightModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;

    std::vector<ShipData> _ships;  // as they were at the opening, so that no row jumps
    Ref<ListOf<ShipFightCell, ShipData>> _list;
};

}  // namespace ovri
