#pragma once

#include "standin/World.h"

namespace ovri {

/// What a stage of the legions' campaign drops for the contest in it, while that runs.
IdAmounts contestDrops(World& world, Int64 stageId);

/// For the account's legion, in the contest for which its members attack copies.
void scoreInContest(World& world, Int64 points);

}  // namespace ovri
