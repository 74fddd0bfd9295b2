#pragma once

#include "ovri/data/GiftTables.h"
#include "standin/World.h"

namespace ovri {

/// Draws by weight: the place of the prize in the list, from 0.
std::size_t drawPlace(World& world, const std::vector<Int64>& weights);
std::size_t drawPlace(World& world, const std::vector<Chance>& chances);

}  // namespace ovri
