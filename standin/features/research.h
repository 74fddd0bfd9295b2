#pragma once

#include "standin/World.h"

namespace ovri {

/// Prestige is the laboratory's experience, and raises its level.
void gainPrestige(World& world, Int64 points);

/// The levels of all technologies together, and what the institute allows of them.
std::pair<UInt32, UInt32> researchProgress(World& world);

}  // namespace ovri
