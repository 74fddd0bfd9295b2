/*
 * Mirrors the server's account of the world boss event. The request methods only send; the state
 * changes when a reply or a push arrives at the handlers set up by registerAll, and the getters
 * read what was stored last. A caller therefore finds old values until the answer has come.
 */
#include "ovri/manager/WorldBossManager.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

constexpr UInt16 EVENT_RUNS = 1;
constexpr Int16 SUCCESS = 1;

}  // namespace

void WorldBossManager::registerAll() {
    hearFights();
    hearTactics();
    addEvent<WorldBossFormationRsp>(
        [this](const WorldBossFormationRsp& reply) { _state.formation = Formation::from(reply.formationInfo); });
    // The formation is taken from the reply, not from what was sent, and the window closes only
    // once the server has answered.
    addEvent<WorldBossFormationSetRsp>([this](const WorldBossFormationSetRsp& reply) {
        _state.formation = Formation::from(reply.formationInfo);
        showKey("install_person_setSuc");
        close("WorldBossRankMod");
    });
    // This push serves every activity, so the others are filtered out by id.
    addEvent<ActStateNotify>([this](ActStateNotify& push) {
        if (push.info.id == GameDef::ACTIVITY_WORLDBOSS_ID) onActivity(push.info.status);
    });
}

void WorldBossManager::hearFights() {
    addEvent<WorldBossInfoRsp>([this](WorldBossInfoRsp& reply) {
        // Places are merged by rank; one that the reply leaves out keeps its earlier holder.
        for (const RankData& place : reply.topList) _state.topThree[place.rank] = place;
        _state.rank = reply.myRank;
        _state.hurt = reply.myHurt;
        _state.autoFight = reply.autoFight != 0;
        _state.wait = TimeLeft::fromNow(reply.time);
        _state.battleId = reply.btId;
    });
    addEvent<WorldBossAutoFightRsp>([this](WorldBossAutoFightRsp& reply) { _state.autoFight = reply.state != 0; });
    addEvent<WorldBossAccRsp>([this] {
        _state.wait = {};
        showKey("build_speed");
    });
    // Serves both as the answer to reqWorldBossFightReq and as a push, so wait and battle are
    // updated in one place.
    addEvent<WorldBossFightNotify>([this](WorldBossFightNotify& push) {
        _state.wait = TimeLeft::fromNow(push.time);
        _state.battleId = push.btId;
    });
    // The full ranking is replaced as a whole, while the notice below goes to the top places and
    // the player's own standing.
    addEvent<WorldBossRankRsp>([this](WorldBossRankRsp& reply) { _state.ranking = reply.rankList; });
    addEvent<WorldBossRankNotity>([this](WorldBossRankNotity& push) { rank(push.rankList); });
}

void WorldBossManager::hearTactics() {
    addEvent<WorldBossTechInfoRsp>([this](WorldBossTechInfoRsp& reply) {
        // Cleared first, so a tactic that the reply no longer names falls back to level 0 in
        // levelOf.
        _state.tactics.clear();
        for (const KeyInt32& tactic : reply.techList) _state.tactics[tactic.key] = tactic.value;
    });
    addEvent<WorldBossTechLvRsp>([this](WorldBossTechLvRsp& reply) {
        // On failure the known level stays as it was.
        if (reply.result != SUCCESS) return showKey("commander_10046");
        _state.tactics[reply.id] = reply.lv;
        showKey("team_1124");
    });
}

/// A new event begins without ranks; formation, tactics and a wait go on.
void WorldBossManager::onActivity(UInt16 status) {
    // Any other status only announces the end. Ranks and damage are kept, so they can still be
    // read until the next event starts.
    if (status != EVENT_RUNS) return dispatchEvent(EventName::WORLD_BOSS_OVER);
    _state.topThree.clear();
    _state.rank = _state.hurt = 0;
    _state.autoFight = false;
    _state.battleId.reset();
}

// Every place goes into the map, but only the player's own entry changes his rank and damage. If
// he is not among the places, both keep their last values.
void WorldBossManager::rank(const std::vector<RankData>& places) {
    for (const RankData& place : places) {
        _state.topThree[place.rank] = place;
        if (place.id != the<RoleManager>().getRoleId()) continue;
        _state.rank = place.rank;
        _state.hurt = place.value1;
    }
}

void WorldBossManager::reqWorldBossInfoReq() {
    request(WorldBossInfoReq{});
}

void WorldBossManager::reqWorldBossAutoFightReq(bool on) {
    requestOnce<WorldBossAutoFightRsp>(WorldBossAutoFightReq{on});
}

void WorldBossManager::reqWorldBossAccReq() {
    requestOnce<WorldBossAccRsp>(WorldBossAccReq{});
}

void WorldBossManager::reqWorldBossFightReq() {
    // There is no reply type of its own here: the fight notice is what answers this request.
    requestOnce<WorldBossFightNotify>(WorldBossFightReq{});
}

void WorldBossManager::reqWorldBossTechInfoReq() {
    request(WorldBossTechInfoReq{});
}

void WorldBossManager::reqWorldBossTechLvReq(Int32 tactic) {
    requestOnce<WorldBossTechLvRsp>(WorldBossTechLvReq{tactic});
}

void WorldBossManager::reqWorldBossRankReq() {
    request(WorldBossRankReq{});
}

void WorldBossManager::reqWorldBossFormationReq() {
    request(WorldBossFormationReq{});
}

void WorldBossManager::reqWorldBossFormationSetReq(const WeaponFormation& formation) {
    requestOnce<WorldBossFormationSetRsp>(WorldBossFormationSetReq{formation});
}

void WorldBossManager::reqWorldBossCloseModReq() {
    request(WorldBossCloseModReq{});
}

const RankData* WorldBossManager::getTopThreeInfo(UInt32 rank) const {
    return findIn(_state.topThree, rank);
}

// A tactic has a row for each level. Taking just the rows of level 1 lists each style once.
std::vector<Int32> WorldBossManager::tactics() const {
    std::vector<Int32> numbers;
    for (const BossZhanShuCfg& level : rows<BossZhanShuCfg>()) {
        if (level.level == 1) numbers.push_back(level.style);
    }
    return numbers;
}

int WorldBossManager::levelOf(Int32 tactic) const {
    // The map is keyed by Int64, hence the widening. A tactic that was never reported is at level
    // 0.
    const Int32* level = findIn(_state.tactics, Int64{tactic});
    return level ? *level : 0;
}

void WorldBossManager::gotoWorldBoss() {
    const Tile boss = WorldUtil::numToTile(GameDef::WORLD_BOSS_POS);
    // The target is the tile one step to the side in both directions: a boss at 50, 50 puts the
    // view at 51, 49. changeScene closes all windows, so the boss window has to be opened after
    // it.
    the<WorldManager>().changeScene(SceneId::World, Tile{boss.x + 1, boss.y - 1});
    open("WorldBossMod");
}

MANAGER(WorldBossManager)

}  // namespace ovri
