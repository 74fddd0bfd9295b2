/*
 * Turns the player's choice for a place on the map into the next step: a window opened with the
 * place's data, an alert, or a change of scene. Nothing is sent from here except the scouting
 * request, once its alert is confirmed.
 */
#include "ovri/manager/mapOrders.h"

#include "ovri/data/ScoutTables.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/module/pirateModule/PirateData.h"
#include "ovri/module/screens.h"
#include "ovri/util/Lexicon.h"
#include "ovri/world/manager/SceneManager.h"

namespace ovri {

// Without the first test, a player and an object that both lack a legion could match by their ids.
bool isAllied(const MapObjectInfo& object) {
    return the<RoleManager>().isInGroup() && object.junTuanId == the<RoleManager>().getGroupId();
}

void attackPirates(const MapPlace& stronghold) {
    // The screen may still wait, unseen, for an answer that was lost.
    open("PirateKillMod",
         PirateKillData{.type = stronghold.info.type, .pos = stronghold.pos, .name = stronghold.info.name},
         IfOpen::Reload);
}

void marchOn(const MapPlace& enemy, const char* alertType) {
    // A mine of the player's own brings up a notice, and the army window stays shut.
    if (the<WorldManager>().isMyMine(enemy.pos))
        return the<AlertManager>().showPureTextTipsAlert(
            {.type = alertType, .text = getLang("world_cant_attack_self")});
    open("ArmyMod", ArmyData{.enemyType = EnemyType::WorldTarget,
                             .type = enemy.info.type,
                             .targetXY = enemy.pos,
                             .name = enemy.info.name});
}

// Unlike marchOn(), this passes a fixed troop type instead of the type of the place.
void garrison(const MapPlace& ally) {
    open("ArmyMod", ArmyData{.enemyType = EnemyType::Garrison,
                             .type = GameDef::TROOP_GUARD,
                             .targetXY = ally.pos,
                             .name = ally.info.name});
}

void askToScout(const MapPlace& target, const char* alertType) {
    // The price goes by the target's level; a level without a row brings up no question.
    auto* cost = the<WorldManager>().getDetectCostCfg(target.info.lv);
    if (!cost) return;
    // The position is copied, because the answer comes after this call, when `target` may be gone.
    showAlert({.type = alertType,
               .text = getLang("world_detect", cost->baoshi, Lexicon::delErrorChar(target.info.name)),
               .today = true},
              [pos = target.pos] { the<MailManager>().reqScout(pos); });
}

void showOnMap(Int64 position) {
    if (the<SceneManager>().getSceneId() == SceneId::Novice) return the<ModuleManager>().closeWindows();
    the<WorldManager>().changeScene(SceneId::World, WorldUtil::numToTile(static_cast<int>(position)));
}

}  // namespace ovri
