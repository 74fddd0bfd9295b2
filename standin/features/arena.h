#pragma once

#include "standin/Worlds.h"

namespace ovri {

/// Role ids, the best first.
std::vector<Int64>& arenaLadder(Worlds& worlds);

}  // namespace ovri
