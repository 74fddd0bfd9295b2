#pragma once

#include "standin/World.h"

namespace ovri {

/// Adds to the role what all its buildings store, yield and keep safe.
void countBuildings(World& world);
/// Takes seconds off the upgrade that runs in a slot, and tells how many are left: at least one.
UInt32 shortenUpgrade(World& world, UInt16 slot, UInt32 seconds);

}  // namespace ovri
