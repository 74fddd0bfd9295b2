#pragma once

#include "ovri/data/RoleTables.h"

namespace ovri {

/// The band of a morale in 1/10000: below every band it counts as the lowest. Empty only without a table.
const ShiQiCfg* moraleBand(Int64 morale);

}  // namespace ovri
