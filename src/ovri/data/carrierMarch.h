#pragma once

#include "ovri/data/ShipTables.h"

namespace ovri {

// What a carrier adds to the march of its army, as a share. 0 for an unknown one.

/// By its skill.
double carrierLoadBonus(Int64 typeId, int level);
/// By its own speed.
double carrierSpeedBonus(Int64 typeId, int level);

}  // namespace ovri
