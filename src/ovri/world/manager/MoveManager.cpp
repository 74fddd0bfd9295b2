#include "ovri/world/manager/MoveManager.h"

#include "engine/loop.h"
#include "ovri/data/RoleTables.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/net/Proto/Build.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/obj/MoveBuilding.h"

namespace ovri {
namespace {

constexpr std::string_view TRAFFIC = "random_vehicle";
constexpr double CHECK_INTERVAL = 5;
constexpr double FLIGHT_INTERVAL = 20;

/// Restarts the clock when it says yes. A check that comes a frame early still counts, or it would cost a whole round.
bool isDue(double& last, double interval) {
    constexpr double SLACK = 0.1;
    if (now() - last + SLACK < interval) return false;
    last = now();
    return true;
}

void sendOff(Int32 groupId) {
    if (const auto* group = the<WorldManager>().getMoveCfg(groupId)) {
        the<SceneManager>().addObj<MoveBuilding>({God::MOVE_BUILDING, getOvriGuid()}, *group);
        the<SceneManager>().renderObjs();
    }
}

}  // namespace

void MoveManager::registerAll() {
    const auto follow = [this] {
        if (const auto* prosperity = the<CommanderManager>().currentProsperityCfg()) setCurFanRongLv(prosperity->id);
    };
    addEvent(
        EventName::FRD_CHANGE_LEVEL, [this](Int64 level) { setCurFanRongLv(static_cast<int>(level)); },
        EventLevel::LOW_LEVEL);
    addEvent<ProsperActivateRsp>(follow, EventLevel::LOW_LEVEL);
}

void MoveManager::setCurFanRongLv(int level) {
    _state = {.level = level, .lastVehicle = now(), .lastFlight = now()};
    // A new level is announced before the role record has it.
    the<SceneManager>().initPatrol(level);
    the<SceneManager>().renderObjs();
    cancel(TRAFFIC);
    every(TRAFFIC, CHECK_INTERVAL, [this] { showRandomVehicle(); });
}

void MoveManager::showRandomVehicle() {
    const auto* prosperity = the<CommanderManager>().getProsperityCfg(_state.level);
    if (the<SceneManager>().getSceneId() != SceneId::Home || !prosperity || prosperity->qiche.empty()) return;
    if (isDue(_state.lastVehicle, prosperity->cheliangpinlv)) {
        sendOff(prosperity->qiche[loop().random(0, static_cast<int>(prosperity->qiche.size()) - 1)]);
    }
    if (isDue(_state.lastFlight, FLIGHT_INTERVAL)) std::ranges::for_each(prosperity->feiji, sendOff);
}

MANAGER(MoveManager)

}  // namespace ovri
