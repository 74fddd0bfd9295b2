/*
 * Decides what follows when a player acts on a report. toggleCollected picks one of three paths
 * from MailManager's state: a question before removal, an offer to look when the collection is
 * full, or a direct request. attackFromReport picks by the kind of troop and by whether the tile
 * is the player's own mine.
 */
#include "ovri/module/mailModule/reportDeeds.h"

#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/mapOrders.h"
#include "ovri/module/TabData.h"
#include "ovri/module/alert.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

/// The mail window may lie beneath the viewers, but a report that has just come opens without it.
void showCollection() {
    close("FightReportMod");
    close("SpyMailMod");
    // A window that is already open isn't opened again but told through an event.
    if (!isOpen("MailMod")) return open("MailMod", TabData{MailManager::COLLECTED_TAB});
    dispatchEvent(EventName::EMAIL_CHENG_SELECT_TAB);
}

}  // namespace

bool isPirateKind(int troopKind) {
    using namespace GameDef;
    return troopKind == TROOP_PIRATE || troopKind == TROOP_FIGHT || troopKind == TROOP_ATTACK;
}

void toggleCollected(Int64 reportId, const String& fullAlert, const String& removeAlert) {
    auto& mail = the<MailManager>();
    // Membership is tested first, so a report can still be taken out when the collection is full.
    if (mail.isCollected(reportId)) {
        showAlert({.type = removeAlert, .text = getLang("mail_1028"), .today = true},
                  [reportId] { the<MailManager>().reqCollectReport(reportId, false); });
    } else if (mail.getCurCollectNum() >= MailCodes::COLLECTION_LIMIT) {
        showAlert({.type = fullAlert, .text = getLang("mail_1032"), .today = true}, showCollection);
    } else {
        mail.reqCollectReport(reportId, true);
    }
}

void attackFromReport(int troopKind, UInt32 position, const String& name, Int64 power) {
    const auto tile = static_cast<Int32>(position);
    // Pirates go first, so the check for the player's own mine applies only to the other kinds.
    if (isPirateKind(troopKind)) return attackPirates({.pos = tile, .info = {.type = troopKind, .name = name}});
    if (the<WorldManager>().isMyMine(tile)) return showKey("world_cant_attack_self");
    open("ArmyMod",
         ArmyData{
             .enemyType = EnemyType::WorldTarget, .type = troopKind, .targetXY = tile, .name = name, .power = power});
}

}  // namespace ovri
