/*
 * Sends vehicles and flights through the home base on a timer and parades newly produced units.
 * setCurFanRongLv() restarts the traffic timer, whose checks send a random vehicle group and the
 * flights when their own clocks are due. toShowWeapons() queues parade groups, and showWeapon()
 * marches one out a second until the queue is empty. During the first production guide one group
 * is followed under a touch mask, and endFollowing() lifts the mask and reports completion.
 */
#include "ovri/world/manager/MoveManager.h"

#include "engine/loop.h"
#include "ovri/data/RoleTables.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/FullMaskManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/net/Proto/Build.h"
#include "ovri/world/manager/SceneManager.h"
#include "ovri/world/obj/MoveBuilding.h"

namespace ovri {
namespace {

constexpr std::string_view TRAFFIC = "random_vehicle";
constexpr std::string_view PARADE = "show_weapon";
constexpr int FIRST_PRODUCTION_GUIDE = 5;
constexpr int PARADE_SOUND = 3078;
constexpr double CHECK_INTERVAL = 5;
constexpr double FLIGHT_INTERVAL = 20;

/// Restarts the clock when it says yes. A check that comes a frame early still counts, or it would cost a whole round.
bool isDue(double& last, double interval) {
    constexpr double SLACK = 0.1;
    // With last at 100 and an interval of 20, a check at 119.95 passes and one at 119.5 does not.
    // The clock restarts from the check itself, so missed rounds are not made up.
    if (now() - last + SLACK < interval) return false;
    last = now();
    return true;
}

void sendOff(Int32 groupId) {
    if (const auto* group = the<WorldManager>().getMoveCfg(groupId)) {
        the<SceneManager>().addObj<MoveBuilding>({God::MOVE_BUILDING, getOvriGuid()}, *group);
    }
}

}  // namespace

void MoveManager::registerAll() {
    addEvent(
        EventName::FRD_CHANGE_LEVEL, [this](Int64 level) { setCurFanRongLv(static_cast<int>(level)); },
        EventLevel::LOW_LEVEL);
    addEvent<ProsperActivateRsp>([this] { setCurFanRongLv(the<RoleManager>().getProsperityLv()); },
                                 EventLevel::LOW_LEVEL);
    addEvent(EventName::ARMORY_PRODUCE_COMPLETE, [this](const ProduceUnit& batch) { toShowWeapons(batch); });
}

void MoveManager::setCurFanRongLv(int level) {
    _state.lastVehicle = _state.lastFlight = now();
    the<SceneManager>().initPatrol(level);
    the<SceneManager>().renderObjs();
    cancel(TRAFFIC);
    // Gaps come in whole checks: with a cheliangpinlv of 12, the checks after 5 and 10 seconds
    // fail and the one after 15 sends a group.
    every(TRAFFIC, CHECK_INTERVAL, [this] { showRandomVehicle(); });
}

void MoveManager::showRandomVehicle() {
    const auto* prosperity = the<CommanderManager>().currentProsperityCfg();
    if (the<SceneManager>().getSceneId() != SceneId::Home || !prosperity || prosperity->qiche.empty()) return;
    if (isDue(_state.lastVehicle, prosperity->cheliangpinlv)) {
        sendOff(prosperity->qiche[loop().random(0, static_cast<int>(prosperity->qiche.size()) - 1)]);
    }
    if (isDue(_state.lastFlight, FLIGHT_INTERVAL)) std::ranges::for_each(prosperity->feiji, sendOff);
}

void MoveManager::toShowWeapons(const ProduceUnit& batch) {
    if (the<GuideManager>().getCurGuideId() == FIRST_PRODUCTION_GUIDE) _state.followNext = true;
    playAudio(PARADE_SOUND);
    std::ranges::copy(paradeGroupsOf(batch), std::back_inserter(_state.waiting));
    if (!_state.waiting.empty()) every(PARADE, 1, {.delay = 0}, [this] { showWeapon(); });
}

void MoveManager::showWeapon() {
    // The queue cannot be empty here, since the timer is cancelled with the last group. The copy
    // is needed because pop_front() destroys the original.
    const ParadeGroup group = _state.waiting.front();
    _state.waiting.pop_front();
    if (_state.waiting.empty()) cancel(PARADE);

    MarchOptions march{.closesGate = _state.waiting.empty()};
    if (std::exchange(_state.followNext, false) && !std::exchange(_state.following, true)) {
        the<FullMaskManager>().showMask(PARADE);
        // Not at once: the group may be going because the whole scene is, and whoever waits will want to use that.
        march.followed = bind([this] { nextFrame("followed", [this] { endFollowing(); }); });
    }
    // If no group sets out, nobody else will call back, and the mask would go on blocking touches.
    if (!marchOut(group, march) && march.followed) march.followed();
}

void MoveManager::endFollowing() {
    // Both the callback and tearDown() may come here; the flag lets the first through alone.
    if (!std::exchange(_state.following, false)) return;
    the<FullMaskManager>().hideMask(PARADE);
    dispatchEvent(EventName::WEAPON_MOVE_COMPLETE);
}

MANAGER(MoveManager)

}  // namespace ovri
