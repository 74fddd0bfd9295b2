#pragma once

#include "ovri/net/Proto/Troop.h"
#include "standin/World.h"

namespace ovri {

/// Lists a troop as away from now on, under a new id. The caller has taken its units out of the army; they join it
/// again when the troop is home.
void beginTask(World& world, TaskTroopInfo task, std::vector<WeaponUnit> units);

}  // namespace ovri
