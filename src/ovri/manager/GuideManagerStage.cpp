/*
 * Plays fleets and alarms on this client alone: messages built here go to the local listeners and
 * marches to WorldManager, and no request is sent. A fleet is taken off the map by staging it once
 * more under the same player and team ids with no time left. The boss alarm begins when a certain
 * task is completed, and its named timer doubles as the mark that it is running. endAlarm relies
 * on that mark to undo the timer, the scene listener, the alarm and the fleet together.
 */
#include "ovri/data/TroopProgress.h"
#include "ovri/data/WorldTables.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Task.h"
#include "ovri/world/SceneEvents.h"

// The part of the novice map that no server knows of.

namespace ovri {
namespace {

constexpr Int64 ALARMING_TASK = 44000051;
constexpr int ALARM_SECONDS = 600;
constexpr int BOSS_FLEET_SECONDS = 300;  // the part of the way on which it can be seen
constexpr int BOSS_BASE = 6017, BOSS_TEAM = 9999;
constexpr int NEIGHBOUR_BASE = 7008, NEIGHBOUR = 999999;
constexpr Int64 OWN_TEAM = 1, ALARM_TROOP = 1;
constexpr std::string_view ALARM = "delay_cancel_alarm";

/// To all that hear the server's own.
template <Message M>
void stage(M message) {
    // Listeners get a pointer to this function's own copy, which is gone when the call returns.
    events().dispatchMessage(M::opcode, &message);
}

// 0 as long as the role has no id.
Int64 ownId() {
    return the<RoleManager>().getRoleId().value_or(0);
}

}  // namespace

void GuideManager::registerAll() {
    addEvent<TaskCompleteRsp>(
        [this](const TaskCompleteRsp& reply) {
            if (reply.id == ALARMING_TASK) startAlarm();
        },
        EventLevel::NORMAL_LEVEL);
}

void GuideManager::changePosToSelf() {
    // The fields are written into the row itself, so whoever reads that position afterwards sees
    // the player. Without a row, nothing is written or announced.
    XSCaiwanjiaCfg* base = the<WorldManager>().getXSCPosInfo(GameDef::NEW_SELF_POS);
    if (!base) return;
    const auto& role = the<RoleManager>().record();
    base->playerName = getLang("guide_16");
    base->playerId = ownId();
    base->junTuanID = XSCaiwanjiaCfg::ALLIED;
    base->junTuan = getLang("guide_30");
    base->fanRong = role.fanRong;
    base->fanRongMax = role.fanRongMax;
    base->lv = static_cast<UInt16>(the<RoleManager>().getLevel());
    base->power = role.zhanDouLi;
    base->junXian = 1;
    base->vip = static_cast<UInt16>(role.vip);
    base->head = static_cast<UInt16>(role.touXiang);
    // Sent last, so that listeners find the row complete.
    dispatchEvent(EventName::NOVICE_BASE_CHANGE, GameDef::NEW_SELF_POS);
}

WorldMarch GuideManager::createXingJunInfo(Int64 playerId, Int64 teamId, const Voyage& voyage) {
    WorldMarch march;
    march.playerId = playerId;
    march.teamId = teamId;
    march.startPos = voyage.startPos;
    march.targetPos = voyage.targetPos;
    march.type = GameDef::TROOP_PLAYER;
    march.hangMuLv = 1;
    march.totalTime = voyage.total;
    // Never below 0: 3 of 10 seconds leave 7, while 12 of 10 leave 0, which counts as the end of
    // the march.
    march.remainTime = std::max(voyage.total - voyage.passed, 0);
    march.isFake = true;
    march.pause = voyage.paused;
    return march;
}

// The voyage is staged twice, as a troop for the list and as a march for the map, and
// removeSelfXingJun has to undo both. A paused one has speed 0 in the list and the pause flag on
// the march. Position 0 means that no target was given, and nothing is staged.
void GuideManager::addSelfXingJun(const Voyage& voyage) {
    if (voyage.targetPos == 0) return;
    stage(TaskTroopNotify{.troopList = {{.type = GameDef::TROOP_PLAYER,
                                         .id = SCRIPTED_TROOP,
                                         .targetPos = static_cast<UInt32>(voyage.targetPos),
                                         .valueMax = voyage.total,
                                         .valueCur = voyage.passed,
                                         .valueSpeed = voyage.paused ? 0 : 1,
                                         .time = static_cast<UInt32>(serverTime())}}});
    the<WorldManager>().stageMarches({createXingJunInfo(ownId(), OWN_TEAM, voyage)});
}

void GuideManager::removeSelfXingJun(int targetPos) {
    constexpr int ARRIVED = 10;
    // 10 of 10 seconds passed leaves no time, which is what takes the march off the map.
    const Voyage over{.targetPos = targetPos, .passed = ARRIVED, .total = ARRIVED};
    the<WorldManager>().stageMarches({createXingJunInfo(ownId(), OWN_TEAM, over)});
    stage(TaskTroopNotify{.deleteList = {SCRIPTED_TROOP}});
}

void GuideManager::addEnemyXingJun(bool isAdd) {
    constexpr int WAY = 100;
    // An added raid has 99 of 100 seconds behind it and 1 left; the one that ends it has 100 of
    // 100 and none left.
    const Voyage raid{
        .startPos = NEIGHBOUR_BASE, .targetPos = GameDef::NEW_SELF_POS, .passed = isAdd ? WAY - 1 : WAY, .total = WAY};
    the<WorldManager>().stageMarches({createXingJunInfo(NEIGHBOUR, OWN_TEAM, raid)});
}

/// The boss threatens to come for ten minutes, and never does.
void GuideManager::startAlarm() {
    // Clears an alarm that is still running, so that a second start does not leave two listeners.
    // If none is running, this does nothing.
    endAlarm();
    const double start = now();
    const auto passed = [start] { return now() - start; };
    showAlarm(ALARM_SECONDS);
    addEvent(
        EventName::CHANGE_SCENE,
        [this, passed](const SceneChange& change) {
            // The fleet is staged on entering the novice scene, with the time that is left by
            // then: 200 seconds after 100 have passed, and no fleet at all from 300 on.
            if (change.id == SceneId::Novice) showBossFleet(BOSS_FLEET_SECONDS - passed());
        },
        EventLevel::MIN_LEVEL);
    // The clock decides, not the number of ticks, so the alarm ends at the first tick at or after
    // 600 seconds.
    every(ALARM, 2, [this, passed] {
        if (passed() >= ALARM_SECONDS) endAlarm();
    });
}

void GuideManager::endAlarm() {
    // No timer means no alarm, and nothing to take back.
    if (!hasTimer(ALARM)) return;
    cancel(ALARM);
    // Without this, the next visit to the novice scene could still bring the fleet back.
    removeEvent(EventName::CHANGE_SCENE);
    showAlarm(0);
    const Voyage over{.startPos = BOSS_BASE, .passed = ALARM_SECONDS, .total = ALARM_SECONDS};
    // Player and team must be the same as in showBossFleet, since this march is there to end that
    // one.
    the<WorldManager>().stageMarches({createXingJunInfo(GameDef::NEW_BOSS_ID, BOSS_TEAM, over)});
}

// Called with the full 600 seconds at the start and with 0 at the end, under the same troop id
// both times.
void GuideManager::showAlarm(int secondsLeft) {
    stage(AtkAlarmNotify{{{.name = getLang("guide_23"),
                           .loc = the<WorldManager>().getSelfPos(),
                           .atkerName = getLang("guide_32"),
                           .atkerId = GameDef::NEW_BOSS_ID,
                           .timeLeft = secondsLeft,
                           .timeTtl = ALARM_SECONDS,
                           .troopId = ALARM_TROOP}}});
}

void GuideManager::showBossFleet(double secondsLeft) {
    if (secondsLeft <= 0) return;
    // The way is measured over the whole alarm: with 200 seconds left, 400 of 600 have passed. The
    // fleet is thus first seen halfway. Fractions of a second left are cut off.
    const Voyage raid{.startPos = BOSS_BASE,
                      .targetPos = GameDef::NEW_SELF_POS,
                      .passed = ALARM_SECONDS - static_cast<int>(secondsLeft),
                      .total = ALARM_SECONDS};
    the<WorldManager>().stageMarches({createXingJunInfo(GameDef::NEW_BOSS_ID, BOSS_TEAM, raid)});
}

}  // namespace ovri
