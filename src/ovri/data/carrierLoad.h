#pragma once

#include "ovri/data/ShipTables.h"

namespace ovri {

/// The share by which the skill of a carrier raises the load of its army. 0 for an unknown one.
double carrierLoadBonus(Int64 typeId, int level);

}  // namespace ovri
