#pragma once

#include "engine/types.h"

namespace ovri {

/// Calls the troop back or speeds it up, after asking the player where that has a price or breaks off some work.
void orderTroop(Int64 id);
/// Speeds up the player's march on the world boss, at its fixed price, after asking him.
void hurryBossMarch();

}  // namespace ovri
