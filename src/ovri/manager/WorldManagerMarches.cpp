/*
 * Tracks two things: the marches of everybody on the map, by player and team, and the player's own
 * troops, by id. Marches from the server and from the tutorial both pass through
 * setWorldXingJun(), which stamps them, stores them and announces the ended ones. A timed watch
 * goes through the own troops and opens a window when one has gathered its load.
 */
#include "ovri/core/requestOnce.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/screens.h"

namespace ovri {
namespace {

bool hasGathered(const TaskTroopInfo& troop) {
    // A speed of 0 or less never completes a load, and the check also keeps the division below
    // valid.
    if (troop.type != GameDef::TROOP_GATHER || troop.valueSpeed <= 0) return false;
    // The speed counts per 60 units of server time: a load of 600 at speed 20 is full 1800 after
    // troop.time.
    return serverTime() - troop.time >= 60.0 * troop.valueMax / troop.valueSpeed;
}

}  // namespace

void WorldManager::registerMarches() {
    // Whoever draws them asks for these records when he hears the same push.
    addEvent<XingJunNotify>(
        [this](XingJunNotify& push) { setWorldXingJun(asMarches(push.xingJunList), Marches::Changed); },
        EventLevel::MAX_LEVEL);
    addEvent<TaskTroopRsp>([this](TaskTroopRsp& reply) { _state.troops.merge(reply.troopList); });
    addEvent<TaskTroopNotify>([this](TaskTroopNotify& push) {
        // Deletions come first, so a troop in both lists ends up held, and may be announced anew.
        for (const Int64 id : push.deleteList) {
            _state.troops.remove(id);
            _state.announcedGatherings.erase(id);
        }
        _state.troops.merge(push.troopList);
    });
}

void WorldManager::setWorldXingJun(std::vector<WorldMarch> marches, Marches listed) {
    std::map<MarchKey, WorldMarch> unlisted;
    // With a full list, all held marches start as unlisted, and each one that the list names is
    // taken out again. If A, B and a tutorial march are held and only A is listed, B ends and the
    // other two stay.
    if (listed == Marches::All) unlisted.swap(_state.marches);
    EndedMarches ended;
    for (WorldMarch& march : marches) {
        if (march.remainTime > 0) {
            march.time = now();
            unlisted.erase(march.key());
            // In a full list, a march without time left is skipped here; if it was held, it ends
            // through `unlisted`.
            _state.marches[march.key()] = march;
        } else if (listed == Marches::Changed) {
            _state.marches.erase(march.key());
            ended.marches.push_back(std::move(march));
        }
    }
    for (auto& [key, march] : unlisted) {
        // The server does not know those that the tutorial has made.
        if (march.isFake) {
            _state.marches.emplace(key, std::move(march));
        } else {
            ended.marches.push_back(std::move(march));
        }
    }
    if (!ended.marches.empty()) dispatchEvent(EventName::DELETE_XING_JUN, ended);
}

void WorldManager::stageMarches(const std::vector<WorldMarch>& marches) {
    // Stored first, so that listeners to the event find the records.
    setWorldXingJun(marches, Marches::Changed);
    dispatchEvent(EventName::MARCHES_STAGED, {marches.begin(), marches.end()});
}

void WorldManager::reqTaskTroop() {
    request(TaskTroopReq{});
}

void WorldManager::reqTaskTroopDetail(Int64 id) {
    requestOnce<TaskTroopDetailRsp>(TaskTroopDetailReq{id});
}

void WorldManager::reqSpeedUpTroop(Int64 id) {
    requestOnce<TaskTroopSpeedUpRsp>(TaskTroopSpeedUpReq{id});
}

void WorldManager::reqReturnTroop(Int64 id) {
    requestOnce<TaskTroopReturnRsp>(TaskTroopReturnReq{id});
}

std::optional<Int64> WorldManager::hasGatherComplete() const {
    for (const TaskTroopInfo& troop : getTaskTroopList()) {
        if (hasGathered(troop)) return troop.id;
    }
    return std::nullopt;
}

void WorldManager::autoCheckHasGatherComplete() {
    constexpr int LAST_BEGINNER_LEVEL = 20;
    constexpr const char* WATCH = "WorldManager:autoCheckHasGatherComplete";
    every(WATCH, 3, {.delay = 0}, [this] {
        if (the<RoleManager>().getLevel() > LAST_BEGINNER_LEVEL) return cancel(WATCH);
        // Nothing is marked as announced during a guide, so the news is only put off.
        if (the<GuideManager>().getCurGuideId() != GuideManager::NO_GUIDE) return;
        for (const TaskTroopInfo& troop : getTaskTroopList()) {
            // insert() succeeds once for a troop, and the return leaves further troops to later
            // rounds.
            if (hasGathered(troop) && _state.announcedGatherings.insert(troop.id).second)
                return open("GatherCompleteMod");
        }
    });
}

}  // namespace ovri
