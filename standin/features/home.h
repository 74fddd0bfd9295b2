#pragma once

#include "standin/World.h"

namespace ovri {

/// Warns the account of a troop that is on its way to its base, until that is there.
void raiseAlarm(World& world, const Neighbour& attacker, Int64 troopId, UInt32 seconds);
void endAlarm(World& world, Int64 attackerId, Int64 troopId);
/// A neighbour whom the account has raided strikes back some minutes later.
void provoke(World& world, Int64 roleId);
/// A neighbour whom the account guards sends it a garrison in return, unless one of his is there.
void oblige(World& world, Int64 roleId);

}  // namespace ovri
