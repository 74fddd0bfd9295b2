#pragma once

#include "standin/World.h"

namespace ovri {

/// How many weapon parts the account has room for.
UInt16 partsCapacity(World& world);

}  // namespace ovri
