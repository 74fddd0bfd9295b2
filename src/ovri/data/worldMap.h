#pragma once

#include <optional>

#include "ovri/data/WorldTables.h"

// The fixed things of the world map by their position, which is x times 1000 plus y. Any number may be asked for:
// outside the world there is nothing.

namespace ovri {

/// The object on a tile. At most one row is set; the boss has an id and no row.
struct PosInfo {
    Int32 id = 0;  // 0 for an empty tile
    const KuangDianCfg* mine = nullptr;
    const ChengShiCfg* city = nullptr;
    const HaiDaoCfg* pirate = nullptr;
};

bool isInWorld(Int64 position);

/// The id of the mine, city, pirate stronghold or boss; 0 for nothing.
Int32 objectIdAt(Int64 position);
PosInfo objectAt(Int64 position);
/// The id of the decoration that begins on this tile; 0 for nothing. Every tile of the border has the world's edge.
Int32 decorationIdAt(Int64 position);

bool isUnderIsland(Int64 position);
/// The position at which the land surface begins that covers the tile.
std::optional<int> landUnder(Int64 position);
/// One of the nine tiles of the world boss.
bool isBossGround(Int64 position);

/// The first mine of these levels on square rings around the position, with a radius from 1 to below `rings`.
std::optional<int> findMine(int position, int lv, int maxLv, int rings);
/// The closest stronghold, by the same rings.
std::optional<int> findPirates(int position);

}  // namespace ovri
