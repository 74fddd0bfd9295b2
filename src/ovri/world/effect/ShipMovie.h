#pragma once

#include "engine/node.h"
#include "ovri/world/effect/BattleSlot.h"
#include "ovri/world/effect/warship.h"

namespace ovri {

class SeaWarBullet;

/// An attacker's ships off an island: a big one, and two small ones that shell it. Its origin is the target.
class ShipMovie : public Node {
public:
    struct Options {
        BattleSlot slot;
        bool needRun = false;  // the small ships sail in
        PLACE
    };

    explicit ShipMovie(const Options& options) : _slot(options.slot), _needRun(options.needRun) {}

    /// Only the first call counts.
    void show();
    /// The big one first.
    const std::vector<Ref<Node>>& getShips() const { return _ships; }

private:
    Node& createShip(Hull hull, Point at);
    void addEscort(int escort);
    void openFire(int escort, SeaWarBullet& gun);

    BattleSlot _slot;
    bool _needRun;
    std::vector<Ref<Node>> _ships;
};

}  // namespace ovri
