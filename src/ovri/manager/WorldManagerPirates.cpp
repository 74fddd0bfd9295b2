/*
 * Asks the server about pirates at a position, and answers two questions from local data: whether
 * an own troop is engaged there, and what a team gains.
 */
#include "ovri/core/request.h"
#include "ovri/manager/WorldManager.h"

namespace ovri {

void WorldManager::reqPirateWarInfo(int position) {
    request(MapPirateWarSituationReq{.pos = static_cast<UInt32>(position)});
}

void WorldManager::reqClosePiratePanel() {
    request(PiratePanelCloseReq{});
}

void WorldManager::reqPirateProfitState(int position) {
    request(PirateProfitStateReq{.pos = static_cast<UInt32>(position)});
}

bool WorldManager::isAttackingPirate(int position) const {
    return std::ranges::any_of(getTaskTroopList(), [position](const TaskTroopInfo& troop) {
        // The range relies on the numeric order of the troop kinds, so a kind inserted between
        // these two counts as a pirate attack.
        return std::cmp_equal(troop.targetPos, position) && troop.type >= GameDef::TROOP_PIRATE &&
               troop.type <= GameDef::TROOP_ATTACK;
    });
}

int WorldManager::getPirateRate(int members) const {
    // The percentage stands in the column `name`. A size without a row of its own takes the last
    // row, and an empty table gives 0.
    if (const auto* team = row<RenShuXiuZhengCfg>(members)) return team->name;
    const auto teams = rows<RenShuXiuZhengCfg>();
    return teams.empty() ? 0 : teams.back().name;
}

}  // namespace ovri
