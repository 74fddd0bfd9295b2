#pragma once

#include <span>

#include "ovri/net/Proto/Fight.h"
#include "standin/World.h"

namespace ovri {

/// One party to a battle.
struct Army {
    Int64 roleId = 0;  // 0 for those whom nobody plays
    FightPlayerInfo leader;
    std::vector<WeaponUnit> stacks;
    double strength = 1;  // a factor on the attack and the hit points of all its units
    ShipData carrier;     // with an id of 0 for none
    IdAmounts effects;    // rows of the attribute table that rise for this battle alone, and by how much
};

/// The account's army in that line-up, with its generals and its carrier's skills. Refuses a line-up without units, or
/// with slots, units, generals or a carrier that the account doesn't have. The units of `kept` may stand in it again,
/// though they have gone since.
Army armyOf(World& world, std::span<const WeaponUnit> stacks, std::span<const GeneralUnit> generals, int shipIndex,
            std::span<const WeaponUnit> kept = {});
/// The stacks of a FightReq, where the count travels in `hp`.
std::vector<WeaponUnit> stacksOf(std::span<const FightUnit> units);

/// Fights it out, and leaves both armies with their survivors. The record has everything but the reward; `dice` only
/// lends its random numbers.
FightResV2 fightOut(World& dice, Army& attacker, Army& defender);

/// Takes the lost units out of the account's army and lists them for repair.
void bearLosses(World& world, std::span<const FightLoseUnit> losses);
/// A defeat hurts the morale of the account's troops, a victory lifts it. Uses up what was meant for this battle.
void endBattle(World& world, bool won);

/// Keeps the record for FightReportReq, and returns the id under which it can be asked for.
Int64 keepReplay(Worlds& worlds, const FightResV2& record);

}  // namespace ovri
