#include "ovri/module/mailModule/reportDeeds.h"

#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/MailManager.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/common/alert.h"
#include "ovri/module/common/language.h"
#include "ovri/module/pirateModule/PirateData.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

void closeViewers() {
    close("FightReportMod");
    close("SpyMailMod");
}

}  // namespace

bool isPirateKind(int troopKind) {
    using namespace GameDef;
    return troopKind == TROOP_PIRATE || troopKind == TROOP_FIGHT || troopKind == TROOP_ATTACK;
}

void toggleCollected(Int64 reportId, const String& fullAlert, const String& removeAlert) {
    auto& mail = the<MailManager>();
    if (mail.isCollected(reportId)) {
        showAlert({.type = removeAlert, .text = getLang("mail_1028"), .today = true},
                  [reportId] { the<MailManager>().reqCollectReport(reportId, false); });
    } else if (mail.getCurCollectNum() >= MailCodes::COLLECTION_LIMIT) {
        showAlert({.type = fullAlert, .text = getLang("mail_1032"), .today = true}, [] {
            dispatchEvent(EventName::EMAIL_CHENG_SELECT_TAB);
            closeViewers();
        });
    } else {
        mail.reqCollectReport(reportId, true);
    }
}

void attackFromReport(int troopKind, UInt32 position, const String& name, Int64 power) {
    const auto tile = static_cast<Int32>(position);
    if (isPirateKind(troopKind))
        return open("PirateKillMod", PirateKillData{.type = troopKind, .pos = tile, .name = name});
    open("ArmyMod",
         ArmyData{
             .enemyType = EnemyType::WorldTarget, .type = troopKind, .targetXY = tile, .name = name, .power = power});
}

}  // namespace ovri
