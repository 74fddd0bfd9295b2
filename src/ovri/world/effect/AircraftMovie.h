#pragma once

#include "engine/picture.h"
#include "ovri/world/effect/BattleSlot.h"

namespace ovri {

/// What bombers and transports share: they take off from the attacker's slot, come back and cross the target, each
/// with its shadow on the water. The node's origin is the target.
class AircraftMovie : public Node {
public:
    struct Options {
        BattleSlot slot;
        int pos = 0;  // of the attacked tile
        PLACE
    };
    enum class From { Carrier, Air };

protected:
    struct Aircraft {
        Ref<Picture> plane, shadow;
    };

    explicit AircraftMovie(const Options& options) : _slot(options.slot), _pos(options.pos) {}

    /// Unseen until it flies.
    Aircraft makeAircraft(const String& file);
    /// Calls `done` three seconds after the delay.
    void takeOff(const Aircraft& aircraft, double delay, const Callback& done);
    /// It is over `over` after one second, and gone after two.
    void cross(const Aircraft& aircraft, Point over, double altitude, const Callback& reached);
    int pos() const { return _pos; }

private:
    BattleSlot _slot;
    int _pos;
};

}  // namespace ovri
