#include "ovri/manager/WorldBossManager.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/screens.h"

namespace ovri {

void WorldBossManager::gotoWorldBoss() {
    const Tile boss = WorldUtil::numToTile(GameDef::WORLD_BOSS_POS);
    the<WorldManager>().changeScene(SceneId::World, Tile{boss.x + 1, boss.y - 1});
    open("WorldBossMod");
}

MANAGER(WorldBossManager)

}  // namespace ovri
