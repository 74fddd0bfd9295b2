#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Ship.h"

namespace ovri {

struct ShipState {
    std::vector<ShipData> ships;
};

/// The player's carriers.
class ShipManager : public Manager<ShipState> {
public:
    void reqShipInfo();

    const std::vector<ShipData>& ships() const { return _state.ships; }

private:
    void registerAll() override;
};

}  // namespace ovri
