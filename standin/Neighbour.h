#pragma once

#include <vector>

#include "engine/types.h"

namespace ovri {

/// One of the other players, whom all accounts meet alike: on the map, in legions, lists and chat.
struct Neighbour {
    Int64 roleId = 0;
    String name;
    UInt16 gender = 0;  // 0 a man
    Int32 head = 0;
    UInt16 level = 0;
    UInt16 vip = 0;
    Int64 power = 0;
    UInt32 position = 0;  // x * 1000 + y
};

/// Forty, the strongest first, with the shortest and the longest names that a player can have.
std::vector<Neighbour> makeNeighbours();

}  // namespace ovri
