#include "widgets/PressTracker.h"

#include <utility>

namespace ovri {

PressTracker::Change PressTracker::follow(const Touch& touch, bool inside) {
    const bool wasDown = std::exchange(_down, inside && !touch.over());
    return {.pressed = _down && !wasDown,
            .released = wasDown && !_down,
            .tapped = touch.phase == Phase::Ended && inside && touch.takeTap()};
}

}  // namespace ovri
