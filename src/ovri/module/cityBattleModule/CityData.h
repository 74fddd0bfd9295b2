#pragma once

#include "ovri/data/WorldTables.h"
#include "ovri/data/worldMap.h"

namespace ovri {

/// Where a city or one of its strongholds stands: what "CityOperationMod", "CityDefendMod" and "CityWarGarrisonMod" are
/// opened with. At any other place they stay closed.
struct CityData {
    Int32 pos = 0;
    FIELDS(pos)

    const ChengShiCfg* city() const { return objectAt(pos).city; }
};

}  // namespace ovri
