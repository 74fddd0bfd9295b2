#include "ovri/manager/WorldManager.h"

#include "ovri/core/request.h"
#include "ovri/data/ModelTables.h"
#include "ovri/data/SceneryTables.h"
#include "ovri/data/ScoutTables.h"
#include "ovri/data/WorldTables.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/ResManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Map.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {
namespace {

constexpr double PRELOAD_INTERVAL = 0.1;

bool hasGathered(const TaskTroopInfo& troop) {
    if (troop.type != GameDef::TROOP_GATHER || troop.valueSpeed <= 0) return false;
    return serverTime() - troop.time >= 60.0 * troop.valueMax / troop.valueSpeed;
}

}  // namespace

void WorldManager::registerAll() {
    addEvent(EventName::TO_VIEW_PLAYERS, [this](const std::optional<Spot>& focus) { toViewPlayers(focus); });
    addEvent<MapViewPlayerRsp>([this](MapViewPlayerRsp& reply) { noteMines(reply.mapMineDataList); });
    addEvent<MapViewMineNotify>([this](MapViewMineNotify& push) { noteMines(push.mapMineDataList); });
    addEvent<TaskTroopRsp>([this](TaskTroopRsp& reply) { _state.troops.replace(reply.troopList); });
    addEvent<TaskTroopNotify>([this](TaskTroopNotify& push) {
        for (const Int64 id : push.deleteList) {
            _state.troops.remove(id);
            _state.announcedGatherings.erase(id);
        }
        _state.troops.merge(push.troopList);
    });
    addEvent<GarrisonListRsp>([this](GarrisonListRsp& reply) {
        if (reply.type == 0) _state.garrisons.replace(reply.garrisonList);
    });
    addEvent<GarrisonStateNotify>([this](GarrisonStateNotify& push) {
        const auto isGone = [](const FriendGarrison& garrison) { return garrison.state == GARRISON_GONE; };
        if (push.type == 0) _state.garrisons.merge(push.garrisonList, isGone);
    });
    addEvent<TeamInviteInfoRsp>([this](TeamInviteInfoRsp& reply) { _state.invitations = reply.infoList; });
    addEvent<TeamInviteClearRsp>([this] { _state.invitations.clear(); });
    addEvent<TeamInviteNotify>([this](TeamInviteNotify& push) {
        auto& all = _state.invitations;
        const auto known = std::ranges::find(all, push.info.minePos, &InvitePlayerInfo::minePos);
        if (known == all.end()) {
            all.insert(all.begin(), push.info);
        } else {
            *known = push.info;
        }
    });
    const auto dropInvitation = [this](UInt32 pos) {
        std::erase_if(_state.invitations, [pos](const InvitePlayerInfo& held) { return held.minePos == pos; });
    };
    addEvent<TeamInviteDelNotify>([=](TeamInviteDelNotify& push) { dropInvitation(push.minePos); });
    addEvent<TeamInviteLookRsp>([=](TeamInviteLookRsp& reply) {
        if (reply.status != 0) dropInvitation(reply.minePos);
    });
    addEvent<AtkAlarmRsp>([this](AtkAlarmRsp& reply) {
        _state.alarms.clear();
        for (const AtkAlarmInfo& alarm : reply.alarmList) _state.alarms.push_back({alarm, now()});
    });
    addEvent<AtkAlarmNotify>([this](AtkAlarmNotify& push) {
        for (const AtkAlarmInfo& alarm : push.alarmInfo) applyAlarm(alarm);
    });
    addEvent<RefugeeListRsp>([this](RefugeeListRsp& reply) { addRefugees(reply.refugeeList); });
    addEvent<RefugeeBornNotify>([this](RefugeeBornNotify& push) { addRefugees(push.idList); });
    addEvent<RefugeeRewardRsp>([this](RefugeeRewardRsp& reply) { std::erase(_state.refugees, reply.id); });
}

void WorldManager::autoCheckHasGatherComplete() {
    constexpr int LAST_BEGINNER_LEVEL = 20;
    constexpr const char* WATCH = "WorldManager:autoCheckHasGatherComplete";
    every(WATCH, 3, {.delay = 0}, [this] {
        if (the<RoleManager>().getLevel() > LAST_BEGINNER_LEVEL) return cancel(WATCH);
        if (the<GuideManager>().getCurGuideId() != GuideManager::NO_GUIDE) return;
        const auto troop = std::ranges::find_if(getTaskTroopList(), [this](const TaskTroopInfo& each) {
            return hasGathered(each) && !_state.announcedGatherings.contains(each.id);
        });
        if (troop == getTaskTroopList().end()) return;
        _state.announcedGatherings.insert(troop->id);
        openIfPresent("GatherCompleteMod");
    });
}

void WorldManager::applyAlarm(const AtkAlarmInfo& alarm) {
    if (alarm.timeLeft != 0) return _state.alarms.push_back({alarm, now()});
    std::erase_if(_state.alarms,
                  [&](const Alarm& held) { return held.atkerId == alarm.atkerId && held.troopId == alarm.troopId; });
}

void WorldManager::addRefugees(std::span<const UInt32> ids) {
    for (const UInt32 id : ids) {
        if (std::ranges::count(_state.refugees, id) == 0) _state.refugees.push_back(id);
    }
}

void WorldManager::initZuoBiaoCfg() {
    const auto occupy = [this](int x, int y) { _state.occupied.insert(WorldUtil::tileToNum({x, y})); };
    for (int i = 0; i < GameDef::WORLD_MAX_TILE; ++i) {
        for (const int edge : {0, GameDef::WORLD_MAX_TILE - 1}) {
            occupy(i, edge);
            occupy(edge, i);
        }
    }
    const Tile boss = WorldUtil::numToTile(GameDef::WORLD_BOSS_POS);
    for (const int dx : {-1, 0, 1}) {
        for (const int dy : {-1, 0, 1}) occupy(boss.x + dx, boss.y + dy);
    }
}

void WorldManager::noteMines(std::span<const MapMineData> mines) {
    for (const MapMineData& mine : mines) {
        const auto position = static_cast<int>(mine.pos);
        _state.ownMines.erase(position);
        if (std::ranges::count(mine.idList, the<RoleManager>().getRoleId().value_or(0)))
            _state.ownMines.insert(position);
    }
}

void WorldManager::reqBaseRelocate(int position, Relocation useType) {
    request(BaseRelocateReq{.pos = static_cast<UInt32>(position), .useType = static_cast<UInt16>(useType)});
}

void WorldManager::reqPlayerDetail(Int64 playerId) {
    request(MapPlayerDetailReq{playerId});
}

const ZhenchaXiaohaoCfg* WorldManager::getDetectCostCfg(int level) const {
    return row<ZhenchaXiaohaoCfg>(level);
}

bool WorldManager::isAttackingPirate(int position) const {
    return std::ranges::any_of(getTaskTroopList(), [position](const TaskTroopInfo& troop) {
        return std::cmp_equal(troop.targetPos, position) && troop.type >= GameDef::TROOP_PIRATE &&
               troop.type <= GameDef::TROOP_ATTACK;
    });
}

void WorldManager::reqTaskTroop() {
    request(TaskTroopReq{});
}

void WorldManager::reqTaskTroopDetail(Int64 id) {
    _troopDetail.send<TaskTroopDetailRsp>(TaskTroopDetailReq{id});
}

void WorldManager::reqSpeedUpTroop(Int64 id) {
    _troopOrder.send<TaskTroopSpeedUpRsp, TaskTroopNotify>(TaskTroopSpeedUpReq{id});
}

void WorldManager::reqReturnTroop(Int64 id) {
    _troopOrder.send<TaskTroopReturnRsp, TaskTroopNotify>(TaskTroopReturnReq{id});
}

int WorldManager::getPirateRate(int members) const {
    if (const auto* team = row<RenShuXiuZhengCfg>(members)) return team->name;
    const auto teams = rows<RenShuXiuZhengCfg>();
    return teams.empty() ? 0 : teams.back().name;
}

void WorldManager::reqGarrisonInfo(Int16 gType, UInt32 pos) {
    request(GarrisonListReq{.type = gType, .pos = pos});
}

void WorldManager::reqTeamInviteInfo() {
    request(TeamInviteInfoReq{});
}

void WorldManager::reqAlarmInfo() {
    request(AtkAlarmReq{});
}

void WorldManager::reqRefugeeList() {
    request(RefugeeListReq{});
}

void WorldManager::reqSetGarrisonState(Int64 id, GarrisonState state, Int16 gType, UInt32 pos) {
    request(SetGarrisonStateReq{.id = id, .state = static_cast<UInt16>(state), .type = gType, .pos = pos});
}

void WorldManager::reqRepatriateGarrison(Int64 id, Int16 gType, UInt32 pos) {
    request(RepatriateGarrisonReq{.id = id, .type = gType, .pos = pos});
}

void WorldManager::reqRefugeeReward(UInt32 id) {
    request(RefugeeRewardReq{.id = id});
}

const ChangJingCfg* WorldManager::getSceneCfg(SceneId id) const {
    return row<ChangJingCfg>(static_cast<Int64>(id));
}

const MoXingCfg* WorldManager::getAvatarCfg(Int64 modelId) const {
    return row<MoXingCfg>(modelId);
}

const WuQizuobiaoCfg* WorldManager::getWeaponPosById(Int64 weaponId) const {
    return row<WuQizuobiaoCfg>(weaponId);
}

const HangMuzuobiaoCfg* WorldManager::getShipPosByIndex(int berth) const {
    return row<HangMuzuobiaoCfg>(berth);
}

std::span<const MainZhuangShiWuCfg> WorldManager::getDecorateCfg() const {
    return rows<MainZhuangShiWuCfg>();
}

const NanMinCfg* WorldManager::getNanMinById(Int64 refugeeId) const {
    return row<NanMinCfg>(refugeeId);
}

const ZhuChengDongTaiCfg* WorldManager::getMoveCfg(Int64 groupId) const {
    return row<ZhuChengDongTaiCfg>(groupId);
}

const WanJiaJiDiCfg* WorldManager::getJiDiAvatarCfg(int prosperityLevel) const {
    return row<WanJiaJiDiCfg>(prosperityLevel);
}

Int64 WorldManager::getKuangIdByPos(int position) const {
    const Tile tile = WorldUtil::numToTile(position);
    const auto* line = row<ZuoBiaoCfg>(tile.x);
    return line ? line->objectAt(tile.y) : 0;
}

const KuangDianCfg* WorldManager::getPosInfo(int position) const {
    return row<KuangDianCfg>(getKuangIdByPos(position));
}

std::optional<int> WorldManager::getKuangDianNearBy(int position, int lv, int maxLv, int maxLayer) const {
    const auto inWorld = [](int coordinate) { return coordinate >= 0 && coordinate < GameDef::WORLD_MAX_TILE; };
    const Tile centre = WorldUtil::numToTile(position);
    for (int r = 1; r < maxLayer; ++r) {
        // The ring's rows, then its columns: where each begins, and the way along it.
        const std::pair<Tile, Tile> lines[] = {
            {{-r, -r}, {1, 0}}, {{-r, r}, {1, 0}}, {{-r, -r}, {0, 1}}, {{r, -r}, {0, 1}}};
        for (const auto& [start, step] : lines) {
            for (int i = 0; i <= 2 * r; ++i) {
                const Tile tile{centre.x + start.x + i * step.x, centre.y + start.y + i * step.y};
                if (!inWorld(tile.x) || !inWorld(tile.y)) continue;
                const auto* mine = getPosInfo(WorldUtil::tileToNum(tile));
                if (mine && mine->lvl >= lv && mine->lvl <= maxLv) return WorldUtil::tileToNum(tile);
            }
        }
    }
    return std::nullopt;
}

int WorldManager::getSelfPos() const {
    return static_cast<int>(the<RoleManager>().record().zuoBiao);
}

void WorldManager::changeScene(SceneId id, std::optional<Tile> tile) {
    if (id == SceneId::Home || the<SceneManager>().getSceneId() == SceneId::Home) {
        dispatchEvent(EventName::CHANGE_SCENE, {.id = id, .pos = tile});
    } else if (tile) {
        dispatchEvent(EventName::TO_VIEW_WILD_POS, WorldUtil::tileToNum(*tile));
    }
}

void WorldManager::toViewPlayers(const std::optional<Spot>& focus) {
    if (the<SceneManager>().getSceneId() != SceneId::World) return;
    setLastPos(focus ? WorldUtil::tileToNum(the<WorldUtil>().pixToTile(*focus)) : getSelfPos());
    request(MapViewPlayerReq{.pos = getLastPos()});
}

void WorldManager::preLoadMap() {
    const ChangJingCfg* home = getSceneCfg(SceneId::Home);
    if (!home || home->rowCount() == 0 || std::exchange(_state.mapPreloaded, true)) return;
    every("preLoadMap", PRELOAD_INTERVAL, {.count = home->rowCount()}, [home](const Tick& tick) {
        for (int column = 0; column < home->columnCount(); ++column) {
            loadImage(home->tileFile(tick.count - 1, column), [](bool) {});
        }
    });
}

void WorldManager::preLoadResource() {
    if (!std::exchange(_state.resourcePreloaded, true)) the<ResManager>().beginLoadAfterEnterScene();
}

MANAGER(WorldManager)

}  // namespace ovri
