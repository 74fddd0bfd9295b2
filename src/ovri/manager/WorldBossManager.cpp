#include "ovri/manager/WorldBossManager.h"

#include "ovri/core/request.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/WorldBoss.h"

namespace ovri {

void WorldBossManager::registerAll() {
    addEvent<WorldBossFormationRsp>(
        [this](const WorldBossFormationRsp& reply) { _state.formation = Formation::from(reply.formationInfo); });
    addEvent<WorldBossFormationSetRsp>([this](const WorldBossFormationSetRsp& reply) {
        _state.formation = Formation::from(reply.formationInfo);
        showKey("install_person_setSuc");
        close("WorldBossRankMod");
    });
}

void WorldBossManager::reqWorldBossFormationSetReq(const WeaponFormation& formation) {
    request(WorldBossFormationSetReq{formation});
}

void WorldBossManager::reqWorldBossAccReq() {
    _speedUp.send<WorldBossAccRsp, WorldBossFightNotify>(WorldBossAccReq{});
}

void WorldBossManager::gotoWorldBoss() {
    const Tile boss = WorldUtil::numToTile(GameDef::WORLD_BOSS_POS);
    the<WorldManager>().changeScene(SceneId::World, Tile{boss.x + 1, boss.y - 1});
    open("WorldBossMod");
}

MANAGER(WorldBossManager)

}  // namespace ovri
