#pragma once

#include "standin/Worlds.h"

namespace ovri {

/// For the activity that rewards them.
void countTreasureHunts(World& world, Int32 ordinary, Int32 advanced);

}  // namespace ovri
