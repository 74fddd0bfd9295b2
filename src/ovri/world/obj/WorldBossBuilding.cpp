#include "ovri/world/obj/WorldBossBuilding.h"

#include "ovri/module/screens.h"
#include "ovri/util/WorldUtil.h"

namespace ovri {
namespace {

constexpr Int64 FORTRESS = 312;
constexpr Point FORTS[] = {{-400, -20}, {0, -220}, {0, 180}, {400, -20}};

}  // namespace

WorldBossBuilding::WorldBossBuilding() {
    _delayOpen = false;
}

void WorldBossBuilding::setData(int pos) {
    _pos = pos;
    if (!isMain() || _avatar) return;
    setAvatar(FORTRESS);
    for (const auto [x, y] : FORTS)
        put<Picture>(*this, {.file = "map/building/island_306.png", .x = x, .y = y, .z = -y});
}

bool WorldBossBuilding::isMain() const {
    return _pos == GameDef::WORLD_BOSS_POS;
}

/// Each corner goes with one of its sides, all four the same way round.
BossAssault WorldBossBuilding::getEffectPos() const {
    const Tile centre = WorldUtil::numToTile(GameDef::WORLD_BOSS_POS);
    Tile start = WorldUtil::numToTile(_pos);
    const int across = start.x - centre.x, up = start.y - centre.y;
    if (across != 0 && up != -across) {
        start.x += across;
    } else {
        start.y += up;
    }
    return {WorldUtil::tileToNum(start), _pos};
}

bool WorldBossBuilding::checkInRect(const Rect& area) const {
    return WildBuilding::checkInRect(isMain() ? area.grown(GameDef::WORLD_TILE_WIDTH) : area);
}

void WorldBossBuilding::toOpen() {
    open("WorldBossMod");
}

}  // namespace ovri
