#pragma once

#include <algorithm>

#include "engine/tables.h"
#include "ovri/data/Spot.h"

// What stands on the world map whoever plays on it.

namespace ovri {

/// A line of the world map: the tiles that share an x.
struct ZuoBiaoCfg {
    Int32 x = 0;
    std::vector<std::array<Int32, 2>> objects;  // y and the id of what stands there, by rising y
    TABLE("ZuoBiaoCfg", x, objects)

    /// 0 for nothing.
    Int32 objectAt(int y) const {
        const auto found = std::ranges::lower_bound(objects, y, {}, [](const auto& object) { return object[0]; });
        return found != objects.end() && (*found)[0] == y ? (*found)[1] : 0;
    }
};

/// A kind of mine on the world map, at one level.
struct KuangDianCfg {
    static constexpr Int32 FOR_TEAMS = 2;

    Int32 id = 0;
    String name;
    Int32 type = 0;  // of map object
    Int32 lvl = 0;
    Int32 leixing = 0;  // its resource, whose item id is that of gold plus this
    Int32 zudui = 0;    // FOR_TEAMS: others may be invited to the march
    TABLE("KuangDianCfg", id, name, type, lvl, leixing, zudui)
};

/// What a team gains from a pirate, by its size.
struct RenShuXiuZhengCfg {
    Int32 id = 0;    // the number of members
    Int32 name = 0;  // the rate, in percent
    TABLE("RenShuXiuZhengCfg", id, name)
};

/// How a player's base looks on the map, by its level of prosperity.
struct WanJiaJiDiCfg {
    Int32 id = 0;
    Int64 waixing_id = 0;  // the model
    Int64 feixu_id = 0;    // that of its ruin
    Int32 base = 0;        // the island under it
    Spot flag_pos;
    TABLE("WanJiaJiDiCfg", id, waixing_id, feixu_id, base, flag_pos)
};

}  // namespace ovri
