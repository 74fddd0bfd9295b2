#pragma once

#include "ovri/net/Proto/Research.h"
#include "standin/World.h"

namespace ovri {

inline constexpr Int64 ITEM_PRESTIGE = 20000009;

/// The levels of all technologies together, and what the institute allows of them.
std::pair<UInt32, UInt32> researchProgress(World& world);

UInt16 technologyLevel(World& world, Int64 skillId);

/// Empty while the institute is idle.
const ResearchListInfo* runningResearch(World& world);
/// Takes seconds off it by dating its start back, and tells that start.
UInt32 shortenResearch(World& world, UInt32 seconds);

}  // namespace ovri
