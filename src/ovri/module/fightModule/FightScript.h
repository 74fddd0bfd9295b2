#pragma once

#include "ovri/module/fightModule/FightConfig.h"
#include "ovri/module/fightModule/FightData.h"
#include "ovri/module/fightModule/FightOutcome.h"

namespace ovri {

/// A fight's record as one viewer sees it: in the slots 1 to 6 stand his own stacks or, in a report of others, those of
/// the attacker. What no screen could show is gone: stacks outside the slots, rounds of an unknown kind, and all that
/// follows a round without hits.
struct FightScript {
    struct Round {
        std::optional<FightSide> carrier;  // the side whose carrier strikes; none for a unit's volley
        Int64 actor = 0;                   // the carrier's skill, or the unit's slot
        std::vector<BeAtk> hits;
    };

    FightScript() = default;
    FightScript(const FightData& fight, std::optional<Int64> viewerId);

    BySide<FightPlayerInfo> players;
    std::vector<FightUnit> stacks;  // one at most for each slot
    std::vector<Round> rounds;
    FightOutcome outcome;
};

}  // namespace ovri
