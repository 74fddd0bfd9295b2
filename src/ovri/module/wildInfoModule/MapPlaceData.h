#pragma once

#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// What stands on a tile of a map: a resource point, a player's base or pirates.
struct MapObjectInfo {
    enum : Int32 { RESOURCE = 2, PLAYER = 4, PIRATES = 10, LAST_PIRATES = 12 };

    Int32 type = 0;
    String name;
    Int32 lv = 0;
    Int64 playerId = 0;               // of a base
    Int64 junTuanId = 0;              // its owner's legion
    Int64 waixing_id = 0;             // the model of what is no base
    std::optional<MapViewData> base;  // all that is known of one
    FIELDS(type, name, lv, playerId, junTuanId, waixing_id, base)

    static MapObjectInfo of(const MapViewData& base) {
        return {PLAYER, base.playerName, base.lv, base.playerId, base.junTuanId, 0, base};
    }
    /// From the table row of a mine, a city or pirates.
    static MapObjectInfo of(const auto& row) requires requires { row.lvl; }
    { return {.type = row.type, .name = row.name, .lv = row.lvl, .waixing_id = row.waixing_id}; }

    bool isBase() const { return type == PLAYER; }
    bool isPirates() const { return type >= PIRATES && type <= LAST_PIRATES; }
};

/// What "WildInfoMod" and "CollectedMod" are opened with.
struct MapPlace {
    Int32 pos = 0;
    MapObjectInfo info;
    FIELDS(pos, info)
};

}  // namespace ovri
