#pragma once

#include "ovri/module/wildInfoModule/MapPlaceData.h"

namespace ovri {

/// What "BuildCircleMod", the ring menu, is opened with: `{.id = slot}` for a building.
struct BuildCircleData {
    enum : Int32 { BUILDING = 1, MAP_OBJECT };

    Int32 id = 0;
    Int32 type = BUILDING;
    Int32 pos = 0;                      // the position number of a map object
    std::optional<MapObjectInfo> info;  // none for an empty tile
    FIELDS(id, type, pos, info)
};

}  // namespace ovri
