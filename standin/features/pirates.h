#pragma once

#include "standin/features/troopTasks.h"

namespace ovri {

/// A troop that beats the crew stays and wears the stronghold down; any other turns home.
void besiege(World& world, Troop& troop, const Target& stronghold);
/// After somebody has joined or left the siege there.
void recountSiege(Worlds& worlds, UInt32 position);

}  // namespace ovri
