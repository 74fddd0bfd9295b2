#pragma once

#include "standin/World.h"

// What an account has when it is first seen. A feature's own state begins in that feature's file.

namespace ovri {

void beginAsVeteran(World& world);
void beginAsRecruit(World& world);

/// Sets the role's level and the limits that come with it. Queues that were bought stay.
void setLevel(PlayerData& role, int level);
/// The troops of an army: what level, command, rank and the prosperity in effect give together.
UInt16 troopsOf(const PlayerData& role);

}  // namespace ovri
