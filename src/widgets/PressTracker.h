#pragma once

#include "engine/touch.h"

namespace ovri {

/// Turns the phases of a touch into what a control shows and does. The control says what counts as inside.
class PressTracker {
public:
    struct Change {
        bool pressed = false;   // the pressed look begins
        bool released = false;  // it ends: the finger has left or lifted, or the touch was cancelled
        bool tapped = false;    // it lifted inside, and no other control has taken this touch as its tap
    };

    Change follow(const Touch& touch, bool inside);

private:
    bool _down = false;
};

}  // namespace ovri
