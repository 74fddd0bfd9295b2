#pragma once

#include "ovri/data/TroopProgress.h"
#include "ovri/net/Proto/Troop.h"
#include "standin/features/raids.h"

namespace ovri {

constexpr UInt32 UNDER_PROTECTION = 10941;  // the refusal of a march on it

/// An army of the account that is away. Its units, generals and carrier are the base's again when it is home.
struct Troop : TaskTroopInfo {
    Party party;
    UInt32 way = 90;  // seconds between the base and the target
    IdAmounts loot;
    bool takesIncome = false;  // a pirate's flag was spent on it

    TroopProgress progress() const { return TroopProgress::of(*this, wholeSeconds()); }
    Int32 teamSize() const { return static_cast<Int32>(corpsMembers.size()) + 1; }
};

std::vector<Troop>& troopsAway(World& world);

/// Gives the troop another task from now on. A march also gets its line on the map and its arrival.
void setTask(World& world, Troop& troop, UInt16 type, Int64 max, Int64 reached, Int64 speed);
void turnHome(World& world, Troop& troop);
/// A neighbour takes part in what the troop does.
void joinTroop(World& world, Troop& troop, const Neighbour& ally);

}  // namespace ovri
