/*
 * Shows the day's military task and merit as two shortcuts, each with a share at its foot and a
 * lit background when something can be claimed. Nothing here listens for changes, so updateDatas()
 * has to be called after each one.
 */
#include "ovri/module/mainModule/view/ArmyTaskIconsAlert.h"

#include "engine/format.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/module/language.h"
#include "ovri/module/mainModule/view/QuickIconCell.h"
#include "ovri/module/screens.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {

ArmyTaskIconsAlert::ArmyTaskIconsAlert(const Options& options) : Node(options) {
    _task = put<QuickIconCell>(
        *this, {.name = "ArmyTask", .image = "image/armyTask/armyTaskIcon.png", .y = -20, .click = [] {
                    // An id of 0 means that there is no task to open, so the tap only shows a
                    // message.
                    the<TaskManager>().getArmyTaskInfo().id == 0 ? showKey("armyTask_1017") : open("ArmyTaskMod");
                }});
    _merit = put<QuickIconCell>(
        *this, {.name = "MilitaryExploit", .image = "image/armyTask/militaryIcon.png", .y = -90, .click = [] {
                    open("MilitaryExploitMod");
                }});
}

void ArmyTaskIconsAlert::updateDatas() {
    const auto& tasks = the<TaskManager>();
    const ArmyTaskInfo& task = tasks.getArmyTaskInfo();
    _task->setStackValue(task.state == TASK_OFFERED ? 1 : 0);
    _task->setLit(task.state == TASK_CLAIMABLE);
    _task->showShare(join(task.militaryTaskCompletedCount), join(TaskManager::MILITARY_TASKS_A_DAY));

    const Int64 merit = the<RoleManager>().record().junGongNow;
    const auto next = tasks.nextMeritBox();
    const auto boxes = tasks.getJungongList();
    // Without a next box the test stops before *next is read.
    _merit->setLit(next && merit >= *next);
    // The whole is the last entry of the box list, not the next box; an empty list gives 0.
    _merit->showShare(shortNumber(merit), shortNumber(boxes.empty() ? 0 : boxes.back()));
}

}  // namespace ovri
