#pragma once

#include "ovri/net/Proto/Friends.h"
#include "standin/World.h"

namespace ovri {

bool isFriend(World& world, Int64 roleId);
/// A player as lists of friends and searches show him.
FriendsInfo contactOf(Worlds& worlds, const Neighbour& player);

}  // namespace ovri
