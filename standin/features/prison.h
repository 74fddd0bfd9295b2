#pragma once

#include <span>

#include "ovri/net/Proto/ArmyRecords.h"
#include "standin/World.h"

namespace ovri {

/// The account's prison gets a group for each kind of unit, and holds it for two days.
void imprison(World& world, std::span<const FightLoseUnit> captives, const Neighbour& loser, const String& battle);

}  // namespace ovri
