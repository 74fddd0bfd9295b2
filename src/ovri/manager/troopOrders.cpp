#include "ovri/manager/troopOrders.h"

#include "ovri/data/GameDef.h"
#include "ovri/data/TroopProgress.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldBossManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/language.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr const char* RECALL_ALERT = "ArmyActionCell.GatherReturn";
constexpr const char* SPEED_UP_ALERT = "ArmyActionCell.SpeedUpCost";

const char* recallQuestion(const TaskTroopInfo& troop) {
    switch (troop.type) {
        case GameDef::TROOP_GATHER: return "world_troop_return_tips";
        case GameDef::TROOP_GUARDING: return "world_troop_garrison_return_tips";
        case GameDef::TROOP_FIGHT_CITY: return "world_troop_city_return_tips";
        default: return "world_troop_pirate_return_tips";
    }
}

void offerSpeedUp(Int64 price, const Callback& speedUp) {
    showAlert({.type = SPEED_UP_ALERT, .text = getLang("world_troop_speed_tips", price), .today = true}, speedUp);
}

}  // namespace

void orderTroop(Int64 id) {
    const TaskTroopInfo* troop = the<WorldManager>().getTaskTroop(id);
    if (!troop) return;
    if (id == SCRIPTED_TROOP) return showKey("guide_5");
    if (troop->type == GameDef::TROOP_WORLD_BOSS) return hurryBossMarch();
    const double left = TroopProgress::of(*troop, serverTime()).left;
    if (!canBeRecalled(*troop))
        return offerSpeedUp(getMinutes(left), [id] { the<WorldManager>().reqSpeedUpTroop(id); });
    const auto recall = [id] { the<WorldManager>().reqReturnTroop(id); };
    if (left <= 0 && !isStationed(*troop)) return recall();
    showAlert({.type = RECALL_ALERT, .text = getLang(recallQuestion(*troop)), .today = true}, recall);
}

void hurryBossMarch() {
    offerSpeedUp(static_cast<Int64>(commonSetting("boss_price")), [] { the<WorldBossManager>().reqWorldBossAccReq(); });
}

void withdrawTroopOrder() {
    for (const char* type : {RECALL_ALERT, SPEED_UP_ALERT}) the<AlertManager>().clearAlert(type);
}

}  // namespace ovri
