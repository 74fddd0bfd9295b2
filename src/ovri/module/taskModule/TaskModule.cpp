/*
 * Holds the two task pages as tabs and opens a reward box over them on demand. Events and server
 * answers refresh the window, while a tap on a task's box arrives as an event with the task's id.
 * Loading asks the server for the activeness, opens the wanted tab and has the manager count again
 * what is complete or claimable.
 */
#include "ovri/module/taskModule/TaskModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/module/common/OpenEffectModule.h"
#include "ovri/module/taskModule/ActivePanel.h"
#include "ovri/module/taskModule/MainLinePanel.h"
#include "ovri/module/taskModule/RewardsTipsAlert.h"

namespace ovri {

TaskModule::TaskModule() {
    openCurtain();
}

void TaskModule::registerAll() {
    refreshOn({EventName::UPDATE_MAIN_TASK_INFO});
    refreshOn<TaskActiveInfoRsp, TaskActiveInfoNotify, TaskActiveRewardRsp>();
    addEvent(EventName::SHOW_TASK_REWARDSTIPS, [this](Int64 taskId) { showRewards(taskId); });
}

void TaskModule::initUI() {
    setTitle(getLang("task_1002"));
    addTab(getLang("task_1001"), [this] { return makePage<MainLinePanel>(); });
    addTab(getLang("task_1007"), [this] { return makePage<ActivePanel>(); });
}

void TaskModule::doLoad(const LoadData& data) {
    auto& tasks = the<TaskManager>();
    // A box left from an earlier opening must not block new ones.
    _showsRewards = false;
    tasks.reqTaskActiveInfoReq();
    openTab(data);
    tasks.checkCompleteNum();
    tasks.checkActiveRewardsNum();
    dispatchEvent(EventName::STAR_PLAY_OPEN_EFFECT);
}

void TaskModule::showRewards(Int64 taskId) {
    const TaskInfo* task = the<TaskManager>().getTaskInfo(taskId);
    // The task is tested first, so an unknown id leaves the flag alone. From here on it is set
    // until the box closes, and further taps meanwhile do nothing.
    if (!task || std::exchange(_showsRewards, true)) return;
    const auto box = showPopup(
        "TaskMod", {.title = getLang("task_rewards"), .outside = Outside::Closes, .dim = 200, .closed = bind([this] {
                                                                                                  _showsRewards = false;
                                                                                              })});
    put<RewardsTipsAlert>(box->column(), {.task = *task});
}

SCREEN(TaskModule)

}  // namespace ovri
