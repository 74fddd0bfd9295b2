/*
 * Gives access to the world's configuration tables, moves the player between scenes and loads map
 * images ahead of use. Most lookups pass a key straight to its table. changeScene moves nothing
 * itself but sends the event that fits where the player is now. The two preload methods each run
 * once, guarded by flags in the shared state.
 */
#include "ovri/manager/WorldManager.h"

#include "engine/load.h"
#include "ovri/data/ModelTables.h"
#include "ovri/data/SceneryTables.h"
#include "ovri/data/ScoutTables.h"
#include "ovri/manager/ResManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {
namespace {

constexpr double PRELOAD_INTERVAL = 0.1;

}  // namespace

void WorldManager::registerAll() {
    registerView();
    registerMarches();
    registerBossMarches();
    registerBase();
    registerInvitations();
}

const ChangJingCfg* WorldManager::getSceneCfg(SceneId id) const {
    return row<ChangJingCfg>(static_cast<Int64>(id));
}

const MoXingCfg* WorldManager::getAvatarCfg(Int64 modelId) const {
    return row<MoXingCfg>(modelId);
}

const WanJiaJiDiCfg* WorldManager::getJiDiAvatarCfg(int prosperityLevel) const {
    return row<WanJiaJiDiCfg>(prosperityLevel);
}

const KuangDianCfg* WorldManager::getKuangDianById(Int64 id) const {
    return row<KuangDianCfg>(id);
}

const ChengShiCfg* WorldManager::getCityCfg(Int64 cityId) const {
    return row<ChengShiCfg>(cityId);
}

const HaiDaoCfg* WorldManager::getHaiDaoById(Int64 id) const {
    return row<HaiDaoCfg>(id);
}

const ZhuangShiWuCfg* WorldManager::getWildDecorateById(Int64 id) const {
    return row<ZhuangShiWuCfg>(id);
}

const ZhenchaXiaohaoCfg* WorldManager::getDetectCostCfg(int level) const {
    return row<ZhenchaXiaohaoCfg>(level);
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

void WorldManager::initZuoBiaoCfg() {
    table<ZuoBiaoCfg>();
}

Int64 WorldManager::getKuangIdByPos(int position, MapLayer layer) const {
    // Objects and decorations have separate ids, so the result must be looked up in the table of
    // the same layer.
    return layer == MapLayer::Objects ? objectIdAt(position) : decorationIdAt(position);
}

const ZhuangShiWuCfg* WorldManager::getWildDecorateInfo(int position) const {
    return getWildDecorateById(decorationIdAt(position));
}

XSCaiwanjiaCfg* WorldManager::getXSCPosInfo(int position) {
    const auto* base = row<XSCaiwanjiaCfg>(position);
    // The row is copied on the first call and the same copy is returned afterwards, so changes by
    // callers last and the table itself stays untouched.
    return base ? &_state.noviceBases.try_emplace(position, *base).first->second : nullptr;
}

// A tile is taken by an object, by a player in view or by an island that covers it.
bool WorldManager::isPosOccupied(int position) const {
    return objectIdAt(position) != 0 || getViewPlayer(position) || isUnderIsland(position);
}

std::optional<int> WorldManager::getKuangDianNearBy(int position, int lv, int maxLv, int maxLayer) const {
    return findMine(position, lv, maxLv, maxLayer);
}

void WorldManager::changeScene(SceneId id, std::optional<Tile> place, std::optional<double> moveTime) {
    // Windows close in every case, even when no event follows.
    the<ModuleManager>().closeWindows();
    const bool atHome = the<SceneManager>().getSceneId() == SceneId::Home;
    if (id == SceneId::Home) {
        const auto focus = place ? std::optional(Spot(place->x, place->y)) : std::nullopt;
        // Already at home, the view glides to the spot only if both place and time are given;
        // otherwise the home scene is entered anew with the focus.
        if (atHome && focus && moveTime) {
            return dispatchEvent(EventName::SCENE_FOCUS_TO, {.target = *focus, .time = *moveTime});
        }
        return dispatchEvent(EventName::CHANGE_SCENE, {.id = id, .focus = focus});
    }
    if (atHome) return dispatchEvent(EventName::CHANGE_SCENE, {.id = id, .pos = place});
    // Outside already, so only the view has to move, and without a place there is nothing to do.
    if (!place) return;
    const int position = WorldUtil::tileToNum(*place);
    if (moveTime) return dispatchEvent(EventName::PAN_TO_WILD_POS, {position, *moveTime});
    dispatchEvent(EventName::TO_VIEW_WILD_POS, position);
}

void WorldManager::preLoadMap() {
    const ChangJingCfg* home = getSceneCfg(SceneId::Home);
    // The flag is set last, once the home row has proved usable. A call that comes too early does
    // not use up the single run.
    if (!home || home->rowCount() == 0 || std::exchange(_state.mapPreloaded, true)) return;
    // One row of tiles is requested per tick to spread the load: 20 rows take about 2 seconds.
    // Ticks count from 1 and tile rows from 0.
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
