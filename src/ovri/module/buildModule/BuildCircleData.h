#pragma once

#include "engine/fields.h"

namespace ovri {

/// What stands on a tile of a map: a resource point, a player's base or pirates.
struct MapObjectInfo {
    enum : Int32 { RESOURCE = 2, PLAYER = 4, PIRATES = 10, LAST_PIRATES = 12 };

    Int32 type = 0;
    String name;
    Int32 lv = 0;
    Int64 playerId = 0;   // of a base
    Int64 junTuanId = 0;  // its owner's legion
    FIELDS(type, name, lv, playerId, junTuanId)
};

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
