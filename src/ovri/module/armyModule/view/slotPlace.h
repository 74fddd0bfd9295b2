#pragma once

#include "engine/geometry.h"

namespace ovri {

/// Where a slot lies on the slanted ground, counted from the first of its side. Slots 1 to 3 are the front row; the
/// player's second row lies to the lower left of it, the enemy's to the upper right.
inline Point slotPlace(int slot, bool isEnemy) {
    constexpr Point ALONG{102, -51}, BEHIND{122, 61};
    const int column = (slot - 1) % 3, row = (slot - 1) / 3 * (isEnemy ? 1 : -1);
    return {ALONG.x * column + BEHIND.x * row, ALONG.y * column + BEHIND.y * row};
}

}  // namespace ovri
