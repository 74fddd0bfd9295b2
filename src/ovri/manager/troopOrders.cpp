/*
 * Decides what an order to a marching or stationed troop means: recall, speeding up, or a notice
 * that it cannot be done. Questions go through ask(), which ties an alert to server messages and
 * removes it once its condition fails. The requests go out only from the callbacks, which hold the
 * troop's id and not its record.
 */
#include "ovri/manager/troopOrders.h"

#include <cmath>

#include "ovri/core/addEvents.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/TroopProgress.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldBossManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr const char* RECALL_ALERT = "ArmyActionCell.GatherReturn";
constexpr const char* SPEED_UP_ALERT = "ArmyActionCell.SpeedUpCost";

// Troops of a type not named here share the pirate question.
const char* recallQuestion(const TaskTroopInfo& troop) {
    switch (troop.type) {
        case GameDef::TROOP_GATHER: return "world_troop_return_tips";
        case GameDef::TROOP_GUARDING: return "world_troop_garrison_return_tips";
        case GameDef::TROOP_FIGHT_CITY: return "world_troop_city_return_tips";
        default: return "world_troop_pirate_return_tips";
    }
}

/// The question goes when it is no longer true, and outlasts whatever else happens on the map.
template <class... Messages>
void ask(const char* type, const String& text, const Callback& yes, const std::function<bool()>& isTrue) {
    const Ref<Node> box = showAlert({.type = type, .text = text, .today = true}, yes);
    // No box means that there is nothing to watch or to remove.
    if (!box) return;
    // The listener holds a plain pointer; a Ref in it could keep the box alive through its own
    // listener.
    addEvents<Messages...>(*box, [box = box.get(), isTrue] {
        if (!isTrue()) box->dispose();
    });
}

void askAbout(const TaskTroopInfo& troop, const char* type, const String& text, const Callback& yes) {
    // The troop is looked up again by id at each message. If it has gone or taken up another task,
    // the question no longer applies.
    ask<TaskTroopRsp, TaskTroopNotify>(type, text, yes, [id = troop.id, task = troop.type] {
        const TaskTroopInfo* present = the<WorldManager>().getTaskTroop(id);
        return present && present->type == task;
    });
}

/// In the war for the cities no gold brings a troop there sooner.
bool isBoundForWar(const TaskTroopInfo& troop) {
    // A troop on its way back does not count, even if its target is a city at war.
    const CityMapInfo* city = the<WorldManager>().getCityInfoByPos(static_cast<int>(troop.targetPos));
    return city && city->isAct != 0 && troop.type != GameDef::TROOP_RETURN;
}

String speedUpQuestion(Int64 price) {
    return getLang("world_troop_speed_tips", price);
}

}  // namespace

void orderTroop(Int64 id, double left) {
    const TaskTroopInfo* troop = the<WorldManager>().getTaskTroop(id);
    if (!troop) return;
    // The special troops must be sorted out before the general rules: the scripted one only gets a
    // notice, and the boss march has its own price and request.
    if (id == SCRIPTED_TROOP) return showKey("guide_5");
    if (troop->type == GameDef::TROOP_WORLD_BOSS) return hurryBossMarch();
    // A troop that cannot be recalled can only be hurried, unless it is bound for a city at war.
    if (!canBeRecalled(*troop)) {
        if (isBoundForWar(*troop)) return showKey("cityBattle_noSpeedUp");
        // The fraction of a second is dropped before the time is turned into minutes for the
        // price.
        return askAbout(*troop, SPEED_UP_ALERT, speedUpQuestion(getMinutes(std::floor(left))),
                        [id] { the<WorldManager>().reqSpeedUpTroop(id); });
    }
    const auto recall = [id] { the<WorldManager>().reqReturnTroop(id); };
    // With no time left and no station to give up, there is no work to break off, so the recall
    // needs no question.
    if (left <= 0 && !isStationed(*troop)) return recall();
    askAbout(*troop, RECALL_ALERT, getLang(recallQuestion(*troop)), recall);
}

void hurryBossMarch() {
    const auto price = static_cast<Int64>(commonSetting("boss_price"));
    ask<WorldBossTroopRsp, WorldBossTroopNotify>(
        SPEED_UP_ALERT, speedUpQuestion(price), [] { the<WorldBossManager>().reqWorldBossAccReq(); },
        [] {
            // The question holds while the player's own id is among the boss marches; a missing
            // role id is looked up as 0.
            return the<WorldManager>().getUsedWorldBossXingJun().contains(the<RoleManager>().getRoleId().value_or(0));
        });
}

}  // namespace ovri
