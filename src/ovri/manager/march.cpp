/*
 * Works out a march's duration and load, decides whether others may be invited, and sends it.
 * Bonuses counted in parts of FULL_RATE are summed before they are applied. Sending also resets
 * the ship selection and closes the windows that led to the march.
 */
#include "ovri/manager/march.h"

#include "ovri/core/requestOnce.h"
#include "ovri/data/Rate.h"
#include "ovri/data/WorldTables.h"
#include "ovri/data/generalGrowth.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/screens.h"

namespace ovri {

double marchSeconds(Int32 targetXY, Int64 generalsRate, bool isGarrison) {
    constexpr double BASE_SPEED = 0.2, SLOWEST = 0.001, MUSTER_TIME = 30;
    const auto& role = the<RoleManager>().record();
    auto* vip = the<VipManager>().getVipCfg(role.vip);
    const auto rate = static_cast<double>(generalsRate + role.xingJunRate + (vip ? vip->Gongneng_10 : 0));
    // With a summed rate of 5000 out of 10000 and no ship bonus, speed is 0.2 * 1.5 = 0.3, so 60
    // tiles take 200 seconds, and 230 with the muster time.
    double speed = BASE_SPEED * (1 + rate / FULL_RATE + the<ShipManager>().getShipSudu() / 100);
    // The garrison bonus multiplies the finished speed instead of joining the sum above.
    if (isGarrison) speed *= 1 + static_cast<double>(role.yuanJunSuDu) / FULL_RATE;
    const int distance = WorldUtil::getTileDistance(WorldUtil::numToTile(the<WorldManager>().getSelfPos()),
                                                    WorldUtil::numToTile(targetXY));
    // The lower bound keeps the division from a zero or negative speed. A garrison has no muster
    // time.
    return distance / std::max(speed, SLOWEST) + (isGarrison ? 0 : MUSTER_TIME);
}

double marchLoadFactor(std::span<const UInt32> generalIds) {
    double generalsRate = 0;
    // An id without a record adds nothing to the load.
    for (const UInt32 id : generalIds) {
        if (const GeneralInfo* record = the<CommanderListManager>().getUnitData(id))
            generalsRate += static_cast<double>(strategyRate(*record, ArmyRate::Load));
    }
    return 1 + generalsRate / FULL_RATE + the<ShipManager>().getFightShipRate() +
           the<TeamManager>().getTechnologyZZDS();
}

bool mayInviteTo(const AddTaskTroopReq& march) {
    if (!the<RoleManager>().isInGroup()) return false;
    // Marches on players and pirates are open to others at once; a march on a resource place needs
    // a mine there that is marked for teams.
    if (march.type != GameDef::TROOP_RES)
        return march.type == GameDef::TROOP_PLAYER || march.type == GameDef::TROOP_PIRATE;
    auto* mine = the<WorldManager>().getPosInfo(static_cast<int>(march.targetXY)).mine;
    return mine && mine->zudui == KuangDianCfg::FOR_TEAMS;
}

void sendMarch(const AddTaskTroopReq& march) {
    // If the request is not made, the ship selection and the windows stay as they are.
    if (!requestOnce<TaskTroopNotify>(march)) return;
    the<ShipManager>().setSelectedIndex(0);
    closeAttackWindows();
}

void closeAttackWindows() {
    for (const char* window :
         {"WildPlayerInfoMod", "MailMod", "FightReportMod", "SpyMailMod", "CityOperationMod", "ArmyMod"})
        close(window);
}

}  // namespace ovri
