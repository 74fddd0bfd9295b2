// The half of SceneManager that fills a scene with its objects.

#include "ovri/data/GameDef.h"
#include "ovri/data/RoleTables.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/obj/DecorateBuilding.h"
#include "ovri/world/obj/MainBuilding.h"
#include "ovri/world/obj/MoveBuilding.h"
#include "ovri/world/obj/NanMinBuilding.h"
#include "ovri/world/obj/SeaGlitter.h"
#include "ovri/world/obj/ShipBuilding.h"
#include "ovri/world/obj/WeaponBuilding.h"

namespace ovri {
namespace {

constexpr Point OPEN_SEA[] = {{150, 2100},  {400, 2160},  {570, 2110},  {1000, 2210}, {1080, 2110},
                              {1300, 2000}, {1520, 2140}, {1550, 1820}, {1750, 1900}, {2020, 2050},
                              {2080, 1760}, {2300, 1900}, {2440, 1560}, {110, 480},   {300, 300},
                              {620, 130},   {1300, 60},   {1800, 120},  {2200, 300},  {2480, 480}};

bool isTaken(Int32 strongholdId) {
    const auto* stronghold = row<XSCJuDianCfg>(strongholdId);
    return stronghold && the<ChapterManager>().isBattlePass(stronghold->zhangjie_id, stronghold->zhanyi_id);
}

String patrolKey(Int32 type) {
    return join("movePatrol", type);
}

/// Hands the data to the object of that id, which is made first if need be.
template <class T, class... Data>
void addOrUpdate(SceneManager& scene, const NewObject& wanted, const Data&... data) {
    T* standing = scene.getObj<T>(wanted.id);
    (standing ? *standing : scene.addObj<T>(wanted)).setData(data...);
}

void addBerth(SceneManager& scene, int index, const ShipData* carrier, std::optional<int> vipLevel = {}) {
    const auto* berth = the<WorldManager>().getShipPosByIndex(index);
    if (!berth) return;
    addOrUpdate<ShipBuilding>(scene, {God::SHIP_BUILDING, join("ship_", index), berth->pos}, carrier, index, vipLevel);
}

}  // namespace

void SceneManager::initObjs() {
    initMainBuilding();
    if (_state.sceneId != SceneId::Home) return;
    initDecorate();
    initNanMin();
    initWeapon();
    initShip();
    if (const auto* prosperity = the<CommanderManager>().currentProsperityCfg()) initPatrol(prosperity->id);
    for (int number = 0; const Point spot : OPEN_SEA) {
        ++number;
        storeObj(join("glitter_", number), make<SeaGlitter>(spot, number));
    }
}

void SceneManager::initMainBuilding() {
    if (!_state.sceneId) return;
    const auto& buildings = the<BuildManager>();
    for (const JianZhuCfg* slot : buildings.getBuildingCfgByScene(static_cast<Int32>(*_state.sceneId))) {
        if (buildings.getBuildDataById(slot->id) || slot->show_lv <= buildings.getControlCenterLv())
            placeBuilding(*slot);
    }
}

void SceneManager::placeBuilding(const JianZhuCfg& slot) {
    const Point at{slot.coordinate[0], slot.coordinate[1]};
    addOrUpdate<MainBuilding>(*this, {God::getBuildingCls(slot.id), slot.id, at}, slot.id,
                              the<BuildManager>().getBuildDataById(slot.id));
}

void SceneManager::initDecorate() {
    for (const MainZhuangShiWuCfg& decoration : the<WorldManager>().getDecorateCfg()) {
        addObj<DecorateBuilding>({God::DECORATE_BUILDING, decoration.id, decoration.coordinate}, decoration);
    }
}

void SceneManager::initNanMin() {
    for (const UInt32 id : the<WorldManager>().getNanMingList()) placeRefugee(id);
}

void SceneManager::placeRefugee(UInt32 id) {
    const auto* refugee = the<WorldManager>().getNanMinById(id);
    if (!refugee || _state.sceneId != SceneId::Home) return;
    addObj<NanMinBuilding>({God::NAN_MIN_BUILDING, id, refugee->start_pos}, *refugee);
}

void SceneManager::initWeapon() {
    if (_state.sceneId != SceneId::Home) return;
    for (const WeaponInfo& stock : the<ArmoryManager>().getWeaponData()) {
        const auto* spot = the<WorldManager>().getWeaponPosById(stock.id);
        if (spot && stock.amount > 0) {
            addOrUpdate<WeaponBuilding>(*this, {God::WEAPON_BUILDING, stock.id, spot->pos}, stock, *spot);
        } else {
            removeObj(stock.id);
        }
    }
}

void SceneManager::initShip(Tutorial tutorial) {
    if (_state.sceneId != SceneId::Home) return;
    if (tutorial == Tutorial::Heeded && the<GuideManager>().getCurGuideId() == GuideManager::FIRST_GUIDE) return;
    const auto& fleet = the<ShipManager>();
    const bool isOpen = the<BuildManager>().levelOf(GameDef::BUILDING_SHIP) > 0;
    const int total = fleet.getTotalShipNum();
    for (int index = 1; index <= total; ++index) {
        const ShipData* carrier = fleet.getShipDataByIndex(index);
        if (isOpen || carrier) addBerth(*this, index, carrier);
    }
    if (const auto vipLevel = fleet.getNextVipOpen(); vipLevel && isOpen) addBerth(*this, total + 1, nullptr, vipLevel);
}

void SceneManager::initPatrol(int prosperityLevel) {
    const auto* prosperity = the<CommanderManager>().getProsperityCfg(prosperityLevel);
    if (!prosperity || _state.sceneId != SceneId::Home) return;
    std::map<Int32, const ZhuChengDongTaiCfg*> onDuty;  // by type
    for (const auto* patrols : {&prosperity->xunluo_zhzx, &prosperity->xunluo_hq, &prosperity->xunluo_bgc,
                                &prosperity->xunluo_pjgc, &prosperity->xunluo_ysc}) {
        for (const Int32 id : *patrols) {
            const auto* patrol = the<WorldManager>().getMoveCfg(id);
            if (patrol && (patrol->judian == 0 || isTaken(patrol->judian))) onDuty[patrol->type] = patrol;
        }
    }
    for (const ZhuChengDongTaiCfg& each : rows<ZhuChengDongTaiCfg>()) {
        if (!onDuty.contains(each.type)) removeObj(patrolKey(each.type));
    }
    for (const auto& [type, patrol] : onDuty) {
        addOrUpdate<MoveBuilding>(*this, {God::MOVE_BUILDING, patrolKey(type)}, *patrol);
    }
}

}  // namespace ovri
