#pragma once

#include "ovri/net/Proto/Fight.h"

namespace ovri {

/// How a fight has ended for the player.
struct FightOutcome {
    int stageId = 0;  // 0 for a fight that belongs to no stage
    bool won = false;
    FightReward reward;
    std::vector<UInt16> powerUps;  // the ways to more power that are recommended after a defeat
    double lossPercent = 0;        // of his units, rounded up to two decimals
};

}  // namespace ovri
