#include "ovri/module/buildModule/ringOperations.h"

#include "ovri/manager/BagManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/StoreManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/mapOrders.h"
#include "ovri/manager/speedUp.h"
#include "ovri/module/ScreenTarget.h"
#include "ovri/module/buildModule/BuildModData.h"
#include "ovri/module/buildModule/BuildingData.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/module/pirateModule/PirateData.h"
#include "ovri/module/screens.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/placeText.h"

namespace ovri {
namespace {

enum Operation : Int32 {
    FIRST_MINE = 1,
    LAST_MINE = 5,
    UPGRADE = 6,
    DISMANTLE = 7,
    ATTACK = 23,
    DEFEND = 24,
    GARRISON = 25,
    WAR_NEWS = 26,
    SCOUT = 27,
    INFORMATION = 28,
    RELOCATE = 29,
    DETAILS = 30,
    SPEED_UP = 31,
};

constexpr double RIGHT = 0, ABOVE = 90, LEFT = 180, BELOW = 270;
constexpr int PROTECTION_BUFF = 204;

/// Each screen reads the fields that it knows into a struct of its own.
LoadData fieldsOf(const Record auto& data) {
    return LoadData::fromJson(toJson(data));
}

std::vector<RingButton> buttonsOfBuilding(Int32 slot) {
    const auto& buildings = the<BuildManager>();
    std::vector<RingButton> buttons;
    if (isMine(buildings.typeOf(slot))) {
        buttons = {{UPGRADE, BELOW}, {DISMANTLE, RIGHT}, {DETAILS, ABOVE}};
    } else if (auto* place = buildings.getBuildingCfgById(slot)) {
        for (const auto [operation, angle] : place->operate) buttons.push_back({operation, 1.0 * angle});
    }
    for (RingButton& button : buttons) {
        if (button.operation == UPGRADE && buildings.secondsLeft(slot) > 0) button.operation = SPEED_UP;
    }
    return buttons;
}

std::vector<RingButton> buttonsOfBase(const MapObjectInfo& base) {
    if (base.playerId == the<RoleManager>().getRoleId()) return {{DEFEND, RIGHT}, {INFORMATION, LEFT}};
    return {{isAllied(base) ? GARRISON : ATTACK, BELOW}, {SCOUT, RIGHT}, {INFORMATION, LEFT}};
}

void buildMine(Int32 slot, Int32 type) {
    if (!the<BuildManager>().canBuildMineByType(type)) return showKey("build_follow_task");
    the<BuildManager>().reqBuildUpgrade(static_cast<UInt16>(slot), static_cast<Int16>(type));
}

void hurry(Int32 slot) {
    if (the<BuildManager>().secondsLeft(slot) <= 0) return open("BuildMod", BuildModData{slot});
    speedUp(slot, "BuildCircleModule:onSpeedHandler");
}

void openScreenOf(Int32 operation, Int32 slot) {
    auto* row = the<BuildManager>().getBuildingOperateCfg(operation);
    const auto target = row ? ScreenTarget::parse(row->openId) : std::nullopt;
    if (target) open(target->id, fieldsOf(BuildingData{.id = slot, .index = target->index.value_or(1)}));
}

void attack(const MapPlace& enemy) {
    if (enemy.info.isPirates()) return attackPirates(enemy);
    const auto march = [enemy] { marchOn(enemy, "BuildCircleModule:onAttackClick"); };
    if (!enemy.info.isBase() || !the<CommanderManager>().getBuffInfoByType(PROTECTION_BUFF)) return march();
    showAlert({.type = "BuildCircleModule:onAttackHandler", .text = getLang("world_protect_attack")}, march);
}

void scout(const MapPlace& target) {
    const double barred = the<RoleManager>().record().fangGuaTime - serverTime();
    if (barred > 0) return showKey("preventPlugin_1004", formatTime(barred));
    if (!the<MailManager>().checkCanDetect()) return open("PreventPluginMod");
    askToScout(target, "BuildCircleModule:onDetectClick");
}

void relocate(Int32 pos) {
    using Pay = WorldManager::Relocation;
    const auto offer = [pos](std::string_view key, const auto& price, Pay pay) {
        showAlert({.type = "BuildCircleModule:migrate", .text = getLang(key, price, placeText(pos))},
                  [pos, pay] { the<WorldManager>().reqBaseRelocate(pos, pay); });
    };
    const auto& bag = the<BagManager>();
    if (bag.getBaseItemAmount(GameDef::ITEM_MIGRATE) > 0) {
        offer("world_migrate_item", bag.getItemName(GameDef::ITEM_MIGRATE), Pay::Item);
    } else if (auto* good = the<StoreManager>().getShopConfig(GameDef::ITEM_MIGRATE)) {
        offer("world_migrate_money", good->price, Pay::Gold);
    }
}

}  // namespace

std::vector<RingButton> ringButtonsOf(const BuildCircleData& subject) {
    if (subject.type != BuildCircleData::MAP_OBJECT) return buttonsOfBuilding(subject.id);
    if (!subject.info) return {{RELOCATE, BELOW}};
    switch (subject.info->type) {
        case MapObjectInfo::RESOURCE: return {{ATTACK, BELOW}, {SCOUT, RIGHT}, {INFORMATION, LEFT}};
        case MapObjectInfo::PLAYER: return buttonsOfBase(*subject.info);
        case MapObjectInfo::PIRATES: return {{ATTACK, BELOW}, {SCOUT, RIGHT}, {WAR_NEWS, ABOVE}, {INFORMATION, LEFT}};
        default: return {};
    }
}

void runRingOperation(Int32 operation, const BuildCircleData& subject) {
    const Int32 slot = subject.id, pos = subject.pos;
    const MapPlace place{pos, subject.info.value_or(MapObjectInfo{})};
    if (operation >= FIRST_MINE && operation <= LAST_MINE) {
        return buildMine(slot, operation - FIRST_MINE + GameDef::BUILD_TYPE_IRON);
    }
    switch (operation) {
        case UPGRADE: return open("BuildMod", BuildModData{slot});
        case SPEED_UP: return hurry(slot);
        case DISMANTLE: return open("DismantleMod", slot);
        case ATTACK: return attack(place);
        case DEFEND: return open("ArmyMod");
        case GARRISON: return garrison(place);
        case WAR_NEWS: return open("PirateMod", PirateData{pos});
        case SCOUT: return scout(place);
        case INFORMATION: return open("WildInfoMod", place);
        case RELOCATE: return relocate(pos);
        default: return openScreenOf(operation, slot);
    }
}

}  // namespace ovri
