#pragma once

#include "standin/World.h"

namespace ovri {

/// What a stage of the legions' campaign drops for the contest in it, while that runs.
IdAmounts contestDrops(World& world, Int64 stageId);

}  // namespace ovri
