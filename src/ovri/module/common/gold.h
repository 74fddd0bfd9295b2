#pragma once

#include "engine/owner.h"

namespace ovri {

/// Calls `action` if the player has that much gold, and otherwise shows the way to more.
void useGoldDoST(Int64 needGold, const Callback& action = {});

}  // namespace ovri
