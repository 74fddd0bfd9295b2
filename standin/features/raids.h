#pragma once

// The fights of the world map, and their reports.

#include "ovri/data/WorldTables.h"
#include "ovri/net/Proto/Mail.h"
#include "standin/Worlds.h"
#include "standin/features/battle.h"

namespace ovri {

/// The row of the death rates for a fight for a city.
constexpr int FOR_A_CITY = 8;

/// One side of a fight on the map: a player, or the guard of a mine or of a stronghold.
struct Party {
    Int64 id = 0;  // a role, or the row of what is guarded
    UInt32 position = 0;
    Army army;
    IdAmounts stock;  // what a winner may carry off
};

/// What stands on a tile.
struct Target {
    MapObjectKind kind = MAP_GONE;
    Int64 id = 0;
    String name;
    UInt16 level = 0;
    Party guard;
    UInt32 model = 0;  // of a mine or a stronghold
};

/// Nothing for a tile that can't be attacked.
std::optional<Target> targetAt(World& viewer, UInt32 position);
/// A neighbour with the army that his level gives him, or an account with its defence.
Party partyOf(Worlds& worlds, const Neighbour& player);

Int64 powerOf(std::span<const WeaponUnit> stacks);
/// What its units carry.
Int64 loadOf(Worlds& worlds, const Party& party);

struct Raid {
    bool won = false;
    IdAmounts loot;
};

/// Fights it out and leaves the attacker with his survivors. The accounts on either side get their injured, their
/// losses, prisoners and prosperity, and a report; the loot is the caller's to bring home.
Raid raid(World& dice, Party& attacker, Target target);

struct Skirmish {
    Raid outcome;
    ReportFightInfo report;             // the attacker's
    std::vector<WeaponUnit> defenders;  // who are left
};

/// The fight of a raid alone: no account hears of it.
Skirmish skirmish(World& dice, Party& attacker, Target target);
/// The same fight as the defender is told of it.
ReportFightInfo defendersCopy(ReportFightInfo report);
/// What a scout finds there.
ReportScoutInfo survey(Worlds& worlds, const Target& target);

}  // namespace ovri
