#pragma once

#include "engine/types.h"

namespace ovri {

/// Calls the troop back or speeds it up, after asking the player where that has a price or breaks off some work.
/// `left` is what the player sees of its task (TroopProgress): a march is priced by that.
void orderTroop(Int64 id, double left);
/// Speeds up the player's march on the world boss, at its fixed price, after asking him.
void hurryBossMarch();

}  // namespace ovri
