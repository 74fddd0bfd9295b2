#pragma once

#include "engine/geometry.h"

namespace ovri {

class Driver;

/// Does the next thing that the tutorial asks for: taps where its hand points, or its line away. Before that it waits
/// for the end of a scripted scene or a battle. `aim` is where the thumb comes down: 0 0 is the middle of the key, 1 1
/// its upper right corner, and beyond that it misses.
void follow(Driver& driver, Point aim = {});

}  // namespace ovri
