/*
 * Works out what the player's prosperity gives him and which level he may activate next, and sends
 * the requests to recover prosperity or activate a level. The answers come from the level table
 * and RoleManager's record at the moment of the call, so nothing here has to be refreshed when the
 * record changes. registerAll hooks up the handlers for buffs, chips and active skills.
 */
#include "ovri/manager/CommanderManager.h"

#include <algorithm>
#include <numeric>

#include "ovri/core/requestOnce.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/net/Proto/Build.h"

namespace ovri {

void CommanderManager::registerAll() {
    registerBuffs();
    registerChips();
    registerActiveSkills();
}

CommanderManager::Prosperity CommanderManager::getProsperityLevel(Int64 prosperity) const {
    // With prosperity enough for level 5 but only level 3 activated, the result is level 3 and its
    // troops.
    const int level = prosperityLevel(prosperity, the<RoleManager>().record().fanRongLv);
    auto* step = row<FanRongDuLvLCfg>(level);
    return {.level = level, .daibing = step ? step->daibing : 0};
}

std::span<const FanRongDuLvLCfg> CommanderManager::getProCfg() const {
    return rows<FanRongDuLvLCfg>();
}

const FanRongDuLvLCfg* CommanderManager::getProsperityCfg(int level) const {
    return row<FanRongDuLvLCfg>(level);
}

const FanRongDuLvLCfg* CommanderManager::currentProsperityCfg() const {
    return getProsperityCfg(the<RoleManager>().getProsperityLv());
}

int CommanderManager::getProsperityMaxLv() const {
    return largest(&FanRongDuLvLCfg::id);
}

bool CommanderManager::checkNextCanActivate(int level) const {
    const PlayerData& role = the<RoleManager>().record();
    auto* step = getProsperityCfg(level);
    // The requirement is held against fanRongMax, not a current amount. A level without a row, or
    // one already activated, is refused.
    if (!step || level <= role.fanRongLv || role.fanRongMax < step->fanrongdu) return false;
    return std::ranges::all_of(step->jianzhu, [this](const IdAmount& need) {
        // The list mixes buildings with a prosperity entry, which is no building type and was
        // already checked above.
        return need[0] == FanRongDuLvLCfg::PROSPERITY || checkBuildInfo(need);
    });
}

bool CommanderManager::checkBuildInfo(IdAmount need) const {
    const auto [type, least] = need;
    return the<BuildManager>().highestLevelOf(type) >= least;
}

void CommanderManager::reqProsperRecover(RecoveryPayment payment) {
    requestOnce<ProsperRecoverRsp>(ProsperRecoverReq{static_cast<Int16>(payment)}, ONE_AT_A_TIME);
}

void CommanderManager::reqProsperActivateReq(int level) {
    requestOnce<ProsperActivateRsp>(ProsperActivateReq{static_cast<UInt16>(level)});
}

MANAGER(CommanderManager)

}  // namespace ovri
