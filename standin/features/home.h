#pragma once

#include "standin/World.h"

namespace ovri {

/// A neighbour whom the account has raided strikes back some minutes later.
void provoke(World& world, Int64 roleId);
/// A neighbour whom the account guards sends it a garrison in return, unless one of his is there.
void oblige(World& world, Int64 roleId);

}  // namespace ovri
