#pragma once

#include "ovri/net/Proto/PlayerData.h"
#include "standin/Worlds.h"
#include "standin/features/battle.h"

// What makes a player's units and his base better than others.

namespace ovri {

/// What one unit of an army has in a battle. Rates are in 1/10000.
struct Prowess {
    double attack = 0, hp = 0;
    double hit = 0, dodge = 0, critical = 0, resistance = 0;
    double pierce = 0, protection = 0;  // in points
    double harm = 0, shelter = 0;       // what it deals more, and suffers less
    int prey = 0;                       // the category of units that it beats; 0 for none
};

/// The leader's attributes as they hold for one slot of his army, whose general, auras and carrier add to them. Those
/// of an account are as of now, whenever the army was lined up.
PlayerData attributesIn(Worlds& worlds, const Army& army, int slot);
/// Whoever has more of it strikes first.
Int64 initiativeOf(Worlds& worlds, const Army& army);
Prowess prowessOf(Worlds& worlds, const Army& army, const WeaponUnit& stack);

}  // namespace ovri
