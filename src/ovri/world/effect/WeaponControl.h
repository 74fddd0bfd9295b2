#pragma once  // No screen uses this; the gallery shows it.

#include "engine/picture.h"
#include "ovri/net/Proto/ArmyRecords.h"
#include "ovri/world/effect/BattleSlot.h"

namespace ovri {

/// A landing: the units of a march advance on the target from their slot, while an aircraft bombs it again and again.
/// Its origin is the target, whose bomb container shows the hits.
class WeaponControl : public Node {
public:
    struct Options {
        BattleSlot slot;
        std::vector<WeaponUnit> units;
        int pos = 0;    // of the attacked tile
        int layer = 1;  // only from the first ring around the target do units land
        PLACE
    };

    explicit WeaponControl(const Options& options);

    void start();
    /// The aircraft ends its pass, and stays away.
    void ceaseFire() { _isStop = true; }

private:
    void flyPass();
    void land();
    void fireMissile(Point from);

    Options _options;
    Ref<Picture> _plane;
    bool _isStop = false;
};

}  // namespace ovri
