#pragma once

#include "ovri/module/common/view/ArmoryPropertyMovie.h"
#include "ovri/net/Proto/Ship.h"

namespace ovri {

/// What a carrier gives the army, and below it the figures of its own fleet, as bars under two headings.
class ShipBars : public Node {
public:
    using Growth = ArmoryPropertyMovie::Growth;

    struct Options {
        String title;
        String fleetTitle;
        String fleetHelp;  // adds a help button
        PLACE
    };

    explicit ShipBars(const Options& options);

    void show(const ShipData& ship, Growth growth = Growth::Plays);

private:
    Ref<ArmoryPropertyMovie> _own, _fleet;
};

}  // namespace ovri
