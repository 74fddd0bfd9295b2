#pragma once

#include "standin/World.h"

namespace ovri {

/// How many weapon parts the account has room for.
UInt16 partsCapacity(World& world);
/// The slots for which a part of a better quality lies in store than is worn there.
UInt32 slotsToImprove(const World& world);

}  // namespace ovri
