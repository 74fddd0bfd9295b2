#pragma once

#include "ovri/module/shipModule/ShipBars.h"
#include "ovri/module/shipModule/ShipSlots.h"

namespace ovri {

/// The figures and the equipment of one of the player's carriers, side by side, with the ways to better them.
class ShipFleetUI : public Node {
public:
    /// The data of SHIP_FORMATION_CHANGE: what the carrier window shows in this place.
    static constexpr Int32 FLEET_VIEW = 1, EQUIPMENT_VIEW = 2;

    struct Options {
        PLACE
    };

    explicit ShipFleetUI(const Options& options);

    void updateData(const ShipData& ship, ShipBars::Growth growth = ShipBars::Growth::Plays);

private:
    void improve() const;
    void equip() const;

    int _index = 0;
    Ref<ShipBars> _bars;
    Ref<ShipSlots> _slots;
};

}  // namespace ovri
