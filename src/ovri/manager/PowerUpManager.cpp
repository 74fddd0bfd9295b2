/*
 * Holds the ways to more power that the server lists together with the player's rank, and leads
 * from each way to its screen. goFromList() deals with two cases of its own and leaves the rest to
 * goToModeleById(), so a change there affects both entrances.
 */
#include "ovri/manager/PowerUpManager.h"

#include "ovri/core/request.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/armoryModule/FactoryData.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

void tellNotBuilt() {
    showKey("task_1036");
}

void openIdleFactory() {
    const auto factories = the<BuildManager>().getNewArmoryList();
    if (factories.empty()) return tellNotBuilt();
    const Int32 slot = factories.front().id;
    // FactoryData wants the place counted from 1: a slot found at position 2 of FACTORIES gets
    // index 3.
    const auto place = std::ranges::find(BuildManager::FACTORIES, slot) - std::begin(BuildManager::FACTORIES);
    open("ArmoryMod", FactoryData{.id = slot, .index = static_cast<int>(place) + 1});
}

}  // namespace

void PowerUpManager::registerAll() {
    addEvent<PowerPromoteRsp>([this](PowerPromoteRsp& reply) {
        _state = {reply.infoList, reply.powerRank};
        // Keeps ids 1 to 8. This relies on the ids being consecutive with BEST_UNITS as the last,
        // so a way added after it needs a new upper bound here.
        std::erase_if(_state.ways, [](const PowerPromoteInfo& way) {
            return way.id < PowerWay::COMMAND || way.id > PowerWay::BEST_UNITS;
        });
    });
}

void PowerUpManager::PowerPromoteReqInfoList() {
    request(PowerPromoteReq{});
}

// An id without a case opens nothing and shows no text.
void PowerUpManager::goToModeleById(int way) const {
    const auto& buildings = the<BuildManager>();
    switch (way) {
        case PowerWay::COMMAND: return open("CommanderMod", TabData{1});
        case PowerWay::CHIPS: return open("CommanderMod", TabData{2});
        case PowerWay::RESEARCH:
            if (!buildings.getTaskBuildObjByType(BUILD_TYPE_RESEARCH)) return tellNotBuilt();
            return open("ResearchMod", TabData{1});
        case PowerWay::LEGION_RESEARCH: return open(the<RoleManager>().isInGroup() ? "TechMod" : "CreateTeamMod");
        case PowerWay::PART_QUALITY:
        case PowerWay::PART_LEVEL:
        case PowerWay::PART_MODIFICATION: return open("EquipMod");
        case PowerWay::BEST_UNITS:
            // Takes whichever factory the lookup returns, busy or not, and always passes index 1,
            // unlike openIdleFactory().
            const auto factory = buildings.getTaskBuildObjByType(BUILD_TYPE_TANK_FACTORY);
            if (!factory) return tellNotBuilt();
            return open("ArmoryMod", FactoryData{.id = *factory, .index = 1});
    }
}

void PowerUpManager::goFromList(int way) const {
    if (way == PowerWay::BEST_UNITS) return openIdleFactory();
    // Level 0 counts as not built. goToModeleById() asks only whether the player is in a legion,
    // so this check has to come first.
    if (way == PowerWay::LEGION_RESEARCH && the<BuildManager>().levelOf(GameDef::BUILDING_TEAM) == 0)
        return tellNotBuilt();
    goToModeleById(way);
}

MANAGER(PowerUpManager)

}  // namespace ovri
