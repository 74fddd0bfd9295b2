/*
 * Answers what stands at a position of the world map. A position is split into x and y, x selects
 * a ZuoBiaoCfg row, and a binary search by y in one of its layers finds the id, which the other
 * tables then explain. Decorations are stored only at their first tile, so cover is found by
 * searching backwards from the tile; the nearest objects are found by searching outwards in rings.
 */
#include "ovri/data/worldMap.h"

#include "ovri/data/GameDef.h"

namespace ovri {
namespace {

constexpr int LINE = 1000;  // from one x to the next, as positions count
constexpr int LAST_TILE = GameDef::WORLD_MAX_TILE - 1;

bool isCoordinate(Int64 value) {
    return value >= 0 && value <= LAST_TILE;
}

// Takes x and y apart because a joined position would hide a y outside the world: x 5 with y -1
// would become 4999, a tile number of the line before.
Int32 idAt(ZuoBiaoCfg::Layer ZuoBiaoCfg::*layer, Int64 x, Int64 y) {
    const auto* line = isCoordinate(x) && isCoordinate(y) ? row<ZuoBiaoCfg>(x) : nullptr;
    if (!line) return 0;
    // The search needs each layer sorted by rising y. It stops at the first entry not below y,
    // which may belong to a later tile, hence the comparison afterwards.
    const auto found = std::ranges::lower_bound(line->*layer, y, {}, [](const auto& entry) { return entry[0]; });
    return found != (line->*layer).end() && (*found)[0] == y ? (*found)[1] : 0;
}

/// Where the decoration of that kind begins that covers the tile. It cannot be further back than the largest is long.
std::optional<int> coverOf(Int64 position, Int32 kind) {
    if (!isInWorld(position)) return std::nullopt;
    const int x = static_cast<int>(position / LINE), y = static_cast<int>(position % LINE);
    const int widest = largest(&ZhuangShiWuCfg::kuan), highest = largest(&ZhuangShiWuCfg::gao);
    // Stops at x 0, as the inner loop does at y 0, so that no anchor lies outside the world.
    for (int dx = 0; dx < widest && dx <= x; ++dx) {
        for (int dy = 0; dy < highest && dy <= y; ++dy) {
            const int anchor = (x - dx) * LINE + y - dy;
            const Int32 id = decorationIdAt(anchor);
            const auto* cover = id == 0 ? nullptr : row<ZhuangShiWuCfg>(id);
            // A decoration found on the way back must also be long enough to reach the tile. From
            // 105207, one at 103206 is 2 back in x and 1 in y, so it covers the tile only if it is
            // at least 3 wide and 2 high.
            if (cover && cover->leixing == kind && dx < cover->kuan && dy < cover->gao) return anchor;
        }
    }
    return std::nullopt;
}

/// The first object that `suits` on square rings around the position, with a radius from 1 to below `rings`.
template <class Suits>
std::optional<int> findAround(int position, int rings, Suits suits) {
    const int centreX = position / LINE, centreY = position % LINE;
    // A ring as wide as the world lies wholly outside it for any centre within, so larger values
    // of `rings` add nothing. The centre itself is not looked at, and `rings` of 1 or less finds
    // nothing.
    for (int r = 1; r < std::min(rings, GameDef::WORLD_MAX_TILE); ++r) {
        // The ring's rows, then its columns: where each begins, and the way along it.
        const std::array<int, 4> lines[] = {{-r, -r, 1, 0}, {-r, r, 1, 0}, {-r, -r, 0, 1}, {r, -r, 0, 1}};
        for (const auto& [left, top, stepX, stepY] : lines) {
            // Each side has 2r + 1 tiles, so corners are visited twice, which does not change the
            // result.
            for (int i = 0; i <= 2 * r; ++i) {
                const int x = centreX + left + i * stepX, y = centreY + top + i * stepY;
                const Int32 id = idAt(&ZuoBiaoCfg::objects, x, y);
                if (id != 0 && suits(id)) return x * LINE + y;
            }
        }
    }
    return std::nullopt;
}

}  // namespace

bool isInWorld(Int64 position) {
    // Division truncates towards zero, so a negative position has a negative quotient or remainder
    // and is refused: -5 gives x 0 and y -5.
    return isCoordinate(position / LINE) && isCoordinate(position % LINE);
}

Int32 objectIdAt(Int64 position) {
    return idAt(&ZuoBiaoCfg::objects, position / LINE, position % LINE);
}

PosInfo objectAt(Int64 position) {
    const Int32 id = objectIdAt(position);
    if (id == 0) return {};
    // The tables are tried in this order, so their ids must not overlap: an id in two of them
    // would count as the earlier kind.
    if (const auto* mine = row<KuangDianCfg>(id)) return {.id = id, .mine = mine};
    if (const auto* city = row<ChengShiCfg>(id)) return {.id = id, .city = city};
    return {.id = id, .pirate = row<HaiDaoCfg>(id)};
}

Int32 decorationIdAt(Int64 position) {
    if (!isInWorld(position)) return 0;
    const Int64 x = position / LINE, y = position % LINE;
    // The border is decided before the table is read, so a decoration stored on a border tile is
    // not reported.
    if (x == 0 || y == 0 || x == LAST_TILE || y == LAST_TILE) return ZhuangShiWuCfg::EDGE_ID;
    return idAt(&ZuoBiaoCfg::decorations, x, y);
}

bool isUnderIsland(Int64 position) {
    return coverOf(position, ZhuangShiWuCfg::ISLAND).has_value();
}

std::optional<int> landUnder(Int64 position) {
    return coverOf(position, ZhuangShiWuCfg::LAND);
}

bool isBossGround(Int64 position) {
    // x and y are compared separately, which gives the square of three by three tiles around the
    // boss's position.
    return std::abs(position / LINE - GameDef::WORLD_BOSS_POS / LINE) <= 1 &&
           std::abs(position % LINE - GameDef::WORLD_BOSS_POS % LINE) <= 1;
}

std::optional<int> findMine(int position, int lv, int maxLv, int rings) {
    return findAround(position, rings, [&](Int32 id) {
        const auto* mine = row<KuangDianCfg>(id);
        // Both ends of the level range are included.
        return mine && mine->lvl >= lv && mine->lvl <= maxLv;
    });
}

std::optional<int> findPirates(int position) {
    return findAround(position, GameDef::WORLD_MAX_TILE, [](Int32 id) { return row<HaiDaoCfg>(id) != nullptr; });
}

}  // namespace ovri
