#pragma once

#include "engine/types.h"

namespace ovri {

/// Calls the troop back or speeds it up, after asking the player where that has a price or breaks off some work.
void orderTroop(Int64 id);
/// Takes back the question of orderTroop(), which may no longer be true.
void withdrawTroopOrder();

}  // namespace ovri
