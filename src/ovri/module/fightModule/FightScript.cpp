#include "ovri/module/fightModule/FightScript.h"

#include <algorithm>

namespace ovri {
namespace {

enum AttackerType { UNIT, ATTACKERS_CARRIER, DEFENDERS_CARRIER };
enum class View { Attacker, Defender };

constexpr int ATTACKER_WON = 1;
constexpr UInt16 ALL_STARS = 3;

/// The slot on the screen for one of the record; 0 for a number that is no slot.
UInt16 getLocation(Int64 recorded, View view) {
    using namespace FightConfig;
    if (!isSlot(recorded)) return 0;
    return static_cast<UInt16>(view == View::Attacker ? recorded : (recorded - 1 + SLOTS_A_SIDE) % SLOTS + 1);
}

std::vector<FightUnit> stacksOf(const FightResV2& record, View view) {
    std::vector<FightUnit> stacks;
    for (FightUnit stack : record.fightUnit) {
        stack.location = getLocation(stack.location, view);
        if (stack.location != 0 && std::ranges::count(stacks, stack.location, &FightUnit::location) == 0)
            stacks.push_back(stack);
    }
    return stacks;
}

FightScript::Round roundOf(const FightRoundV2& recorded, View view) {
    FightScript::Round round{.actor = recorded.atkerValue, .hits = recorded.beAtkArray};
    for (BeAtk& hit : round.hits) hit.beAtkLoc = getLocation(hit.beAtkLoc, view);
    if (recorded.atkerType == UNIT) {
        round.actor = getLocation(round.actor, view);
    } else {
        const bool own = (recorded.atkerType == ATTACKERS_CARRIER) == (view == View::Attacker);
        round.carrier = own ? FightSide::Own : FightSide::Enemy;
    }
    return round;
}

std::vector<FightScript::Round> roundsOf(const FightResV2& record, View view) {
    std::vector<FightScript::Round> rounds;
    for (const FightRoundV2& round : record.fightRound) {
        if (round.beAtkArray.empty()) break;
        if (round.atkerType <= DEFENDERS_CARRIER) rounds.push_back(roundOf(round, view));
    }
    return rounds;
}

double lossPercent(std::span<const FightLoseUnit> losses, std::span<const FightUnit> stacks) {
    Int64 lost = 0, total = 0;
    for (const FightLoseUnit& loss : losses) lost += loss.num;
    for (const FightUnit& stack : stacks) {
        if (FightConfig::sideOf(stack.location) == FightSide::Own) total += stack.amount;
    }
    total = std::max<Int64>(total, 1);
    // In whole numbers: as a fraction, 7 of 25 would be rounded up to 28.01.
    return static_cast<double>((lost * 10000 + total - 1) / total) / 100;
}

}  // namespace

FightScript::FightScript(const FightData& fight, std::optional<Int64> viewerId) {
    const FightResV2& record = fight.data;
    const bool defended = fight.isReport ? record.beAtkId == viewerId : record.atkId != viewerId;
    const View view = defended ? View::Defender : View::Attacker;
    stacks = stacksOf(record, view);
    rounds = roundsOf(record, view);
    outcome.stageId = fight.zhanyiId;
    outcome.powerUps = record.powerUpgradeList;
    if (view == View::Attacker) {
        players = {record.atkerInfo, record.beatkerInfo};
        outcome.won = record.result == ATTACKER_WON;
        outcome.reward = record.fightReward;
        outcome.lossPercent = lossPercent(record.atkerLoseUnit, stacks);
    } else {
        players = {record.beatkerInfo, record.atkerInfo};
        outcome.won = record.result != ATTACKER_WON;
        outcome.reward.star = outcome.won ? ALL_STARS : 0;
        outcome.lossPercent = lossPercent(record.beatkerLoseUnit, stacks);
    }
}

}  // namespace ovri
