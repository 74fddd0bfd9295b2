#pragma once

#include "standin/Worlds.h"

namespace ovri {

/// Role ids, the best first.
std::vector<Int64>& arenaLadder(Worlds& worlds);
/// A veteran has his place on the ladder before he next enters the arena.
void seatVeteran(World& world);

}  // namespace ovri
