/*
 * Puts the groups of icons over the scene and redraws them when the server or the game reports a
 * change. The constructor builds the groups, registerAll ties events to them by theme, and doLoad
 * asks for fresh data and draws what the managers already hold. The handlers pass on little data
 * themselves: mostly they tell a group to read its state again. Which groups are visible hangs on
 * isAtHome alone, and is settled in showGroupsOfScene.
 */
#include "ovri/module/mainModule/MainIconsModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/common/view/MainIconCell.h"
#include "ovri/module/mainModule/MainIconsManager.h"
#include "ovri/module/mainModule/hub.h"
#include "ovri/module/mainModule/view/ActivityIcons.h"
#include "ovri/module/mainModule/view/ArmyTaskIconsAlert.h"
#include "ovri/module/mainModule/view/BuildIconsAlert.h"
#include "ovri/module/mainModule/view/ProsperityAlert.h"
#include "ovri/module/mainModule/view/StatusIcons.h"
#include "ovri/module/mainModule/view/TaskBar.h"
#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Build.h"
#include "ovri/net/Proto/Invite.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Production.h"
#include "ovri/net/Proto/Research.h"
#include "ovri/net/Proto/Troop.h"
#include "ovri/world/SceneEvents.h"
#include "widgets/display.h"

namespace ovri {
namespace {

using namespace EventName;
using namespace GameDef;

constexpr int GUIDE_AFTER_JOIN_GIFT = 600;

// The option comes first: when it is off the tip closes in either scene, when it is on the tip
// opens only at home.
void checkAssistantIcon() {
    if (!the<InstallManager>().isOn(GameOption::AssistantTips)) return close("AssistantTipMod");
    if (isAtHome()) open("AssistantTipMod");
}

// A window is an open screen whose configuration puts it on FRAME_LAYER; screens on other layers
// don't count.
bool isWindowOpen() {
    const auto& screens = the<ModuleManager>();
    return std::ranges::any_of(screens.openScreens(), [&](const String& screen) {
        return screens.getModuleCfg(screen)->onLayer == LAYER::FRAME_LAYER;
    });
}

/// Not over a window, whose keys it would cover.
void showDeparture(const TaskTroopNotify& push) {
    constexpr int OUTBOUND[] = {TROOP_RES, TROOP_CITY, TROOP_PLAYER, TROOP_MONSTER, TROOP_PIRATE};
    // Takes the first troop in the order of the push, not in that of OUTBOUND: if the types are
    // some other one, TROOP_CITY, TROOP_RES, the city troop is shown. However many troops set out
    // in one push, only one effect opens.
    const auto troop = std::ranges::find_first_of(push.troopList, OUTBOUND, {}, &TaskTroopInfo::type);
    if (troop != push.troopList.end() && !isWindowOpen()) open("ShipEffectMod", *troop);
}

/// How many of them have been taken.
void askForGifts() {
    for (const ActivityId id : {ACTIVITY_ONLINE_ID, ACTIVITY_SENTGOODS_ID, ACTIVITY_MORROW_ID, ACTIVITY_JOINTEAM_ID}) {
        the<ActivityManager>().reqActInfoReq(id);
    }
}

}  // namespace

MainIconsModule::MainIconsModule() {
    _activities = put<ActivityIcons>(_root);
    const auto mail = put<MainIconCell>(_root, {.btnName = String(IconConst::MAIL_ICON),
                                                .iconUrl = "#main/icon_mail.png",
                                                .offset = {-15, -15},
                                                .x = display::width() - 45,
                                                .y = 310,
                                                .click = [] { open("MailMod"); }});
    // addIcon returns the icon it has filed, so the touch setting can be chained to it.
    the<MainIconsManager>().addIcon(IconConst::MAIL_ICON, *mail).setTouchSwallow(true);
    _taskBar = put<TaskBar>(_root, {.y = 150, .anchor = BOTTOM_LEFT});
    _prosperity = put<ProsperityAlert>(_root, {.x = 55, .fromTop = 165});
    _queues = put<BuildIconsAlert>(_root, {.x = 40, .fromTop = 213});
    _armyTasks = put<ArmyTaskIconsAlert>(_root, {.x = display::width() - 40, .fromTop = 130});
    _status = put<StatusIcons>(_root);
}

void MainIconsModule::registerAll() {
    // After the world, which switches the scene.
    addEvent(
        CHANGE_SCENE, [this] { changeScene(); }, EventLevel::LOW_LEVEL);
    addEvent(IS_TOUCH_MAP_SUCCESS, [this] { showGroupsOfScene(); });
    // Hides the root and thus all groups at once, without changing the visibility that
    // showGroupsOfScene has given to each.
    addEvent(MAIN_SHOW_OR_HIDE_ALL, [this](bool show) { _root->setVisible(show); });
    addEvent<TaskTroopNotify>(showDeparture);

    // The player's attributes feed three groups, so one push redraws them all.
    addEvent<PlayerAttrNotify>([this] {
        _prosperity->updatePanel();
        _armyTasks->updateDatas();
        _queues->updateDatas();
    });
    addEvents<ProsperActivateRsp, ProsperRecoverRsp>(*this, [this] { _prosperity->updatePanel(); });
    addEvent(FRD_CAN_ACTIVE, [this] { _prosperity->checkActive(); });

    listenForQueues();
    listenForTasks();
    listenForActivities();
    listenForStatus();
}

void MainIconsModule::listenForQueues() {
    // One callback serves both the server's messages and the game's own events below, since each
    // of them calls for the same full redraw of the queues.
    const Callback redraw = [this] { _queues->updateDatas(); };
    addEvents<BuildUpgrateRes, BuildUpgrateNotify, BuildAddQueueRsp, DiyProductionInfoRsp, DiyProductionNotify,
              DiyProductionSpeedRsp, DiyProductionCancelRsp, ProduceNotify, ProducerInfoRsp, ProduceSpeedUpRsp,
              DeproduceRsp, ResearchListRsp, ResearchListNotify>(*this, redraw);
    addEvent({MAIN_ROLELEVEL_CHANGE, VIP_LEVEL_CHANGE, TEAM_CHANGE, BUILD_HELPED, TECH_HELPED, BUILD_IN_FREE_TIME},
             redraw);
}

void MainIconsModule::listenForTasks() {
    addEvent(SHOW_QUICK_TASK, [this] { _taskBar->updateQuickTask(); });
    addEvent<TaskInfoNotify>([this] { _taskBar->updateTaskInfo(); });
    addEvent<TaskInfoRsp>([this] {
        _taskBar->updateQuickTask();
        _armyTasks->updateDatas();
    });
    // The bar takes in the new task state before the effect plays on it.
    addEvent<TaskCompleteRsp>([this] {
        _taskBar->updateTaskInfo();
        _taskBar->playCompleteEffect();
    });
    addEvents<MilitaryTaskNotify, MilitaryTaskAcitiveRsp, MilitaryTaskCompleteDirectRsp, JungongRewardRsp,
              TimeTriggerNotify>(*this, [this] { _armyTasks->updateDatas(); });
}

void MainIconsModule::listenForActivities() {
    // Both a full list and a push for one activity end in the same redraw. The mark on the join
    // gift is cleared by the list, or by a push for ACTIVITY_JOINTEAM_ID itself; a push for
    // another activity leaves the mark as it is.
    const auto showStates = [this](bool tellsOfJoinGift) {
        if (tellsOfJoinGift) _activities->setJoinGiftTaken(false);
        _activities->refresh();
        _status->refresh();
    };
    addEvent<ActStateListRsp>([showStates] {
        showStates(true);
        askForGifts();  // a new day begins with the list
    });
    addEvent<ActStateNotify>([showStates](ActStateNotify& push) { showStates(push.info.id == ACTIVITY_JOINTEAM_ID); });
    addEvents<ActInfoRsp, ActTresWeaponDrawRsp, BagChangeNotify>(*this, [this] { _activities->refresh(); });
    addEvent<ActRewardDrawRsp>([this](ActRewardDrawRsp& reply) {
        _activities->refresh();
        // A reward from another activity needs no more than the redraw. The join gift is also
        // marked as taken, and starts its guide.
        if (reply.id != ACTIVITY_JOINTEAM_ID) return;
        _activities->setJoinGiftTaken(true);
        dispatchEvent(ADD_GUIDE, {.id = GUIDE_AFTER_JOIN_GIFT});
    });
}

void MainIconsModule::listenForStatus() {
    const Callback redraw = [this] { _status->refresh(); };
    addEvents<AtkAlarmRsp, GarrisonListRsp, GarrisonStateNotify, TeamInviteInfoRsp, TeamInviteNotify,
              TeamInviteClearRsp, TeamInviteLookRsp, TeamInviteDelNotify, CorpsHelpInfoRsp, CorpsAddHelpNotify,
              RewardReminderInfoRsp, RewardReminderDrawRsp>(*this, redraw);
    addEvent(BUILD_HELP_OTHER, redraw);
    addEvent<AtkAlarmNotify>([this] { _status->onAlarmPushed(); });
    // Any state but 0 raises the alarm.
    addEvent<CorpsAlarmNotify>([this](CorpsAlarmNotify& push) { _status->setLegionAlarm(push.state != 0); });
    // Without a legion its alarm has no meaning, so it is switched off here rather than left until
    // a CorpsAlarmNotify brings state 0.
    addEvents<CorpsQuitRsp, CorpsKickoutNotify>(*this, [this] {
        _status->setLegionAlarm(false);
        _status->refresh();
    });
}

// The requests go out first, but the groups don't wait for the answers: they draw what is known
// now, and the listeners above redraw them when news arrives.
void MainIconsModule::doLoad(const LoadData&) {
    askForGifts();
    the<TeamManager>().reqCorpsAlarmReq();

    _activities->refresh();
    _queues->updateDatas();
    _armyTasks->updateDatas();
    _prosperity->updatePanel();
    _status->refresh();
    showGroupsOfScene();
    checkAssistantIcon();
    _taskBar->updateQuickTask();
}

// Runs after the world has switched, so isAtHome already tells of the new scene.
void MainIconsModule::changeScene() {
    if (isAtHome()) {
        checkAssistantIcon();
        close("WorldBossMod");
    }
    _taskBar->updateQuickTask();
    showGroupsOfScene();
}

// At home the activities and the queues show and the army tasks hide; elsewhere it is the other
// way round. It reads the scene afresh and keeps no state, so it can be called at any time and
// more than once. The mail icon, the task bar, the prosperity and the status icons are left alone,
// as they belong to both scenes.
void MainIconsModule::showGroupsOfScene() {
    _activities->setVisible(isAtHome());
    _queues->setVisible(isAtHome());
    _armyTasks->setVisible(!isAtHome());
}

void MainIconsModule::resetIcons(Node* window) {
    _status->resetIcons(window);
}

SCREEN(MainIconsModule)

}  // namespace ovri
