/*
 * Shows the current military task in a popup whose frame is built once, while its content is
 * rebuilt from the TaskManager at each refresh. The keys change nothing here: they send a request,
 * and the server's messages lead back to refresh(), which draws the new state. When the
 * TaskManager has no task to show, the window closes itself.
 */
#include "ovri/module/armyTaskModule/ArmyTaskModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/NamedRewards.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

namespace {

constexpr Int64 PRICE_OF_FINISHING = 100;

// The request leaves from the alert's handler, so a tap on the key alone spends nothing. Both
// lambdas hold the id by value and not the module, so they stay valid when refresh() disposes the
// key that opened the alert.
UIPushButton::Options finishKey(Int64 id, const char* alertType) {
    return goldKey("finish", getLang("armyTask_1001"), [id, alertType] {
        showAlert({.type = alertType, .text = getLang("armyTask_1008", PRICE_OF_FINISHING), .today = true},
                  [id] { the<TaskManager>().MilitaryTaskCompleteDirectReq(id); });
    });
}

UIPushButton::Options cancelKey(Int64 id) {
    return redKey("giveUp", getLang("armyTask_1018"), [id] {
        showAlert({.type = "ArmyTaskModule.doCancel", .text = getLang("armyTask_1019"), .today = true},
                  [id] { the<TaskManager>().MilitaryTaskCancelReq(id); });
    });
}

}  // namespace

void ArmyTaskModule::registerAll() {
    addEvents<MilitaryTaskNotify, MilitaryTaskAcitiveRsp, MilitaryTaskCompleteDirectRsp, TaskInfoRsp,
              TimeTriggerNotify>(*this, [this] { refresh(); });
}

void ArmyTaskModule::doLoad(const LoadData&) {
    _box = &popup({.title = getLang("armyTask_title")}).column();
    refresh();
}

void ArmyTaskModule::refresh() {
    const RenWuCfg* task = the<TaskManager>().getRewardById();
    if (!task) return close();
    // The old column has to go first, or the new one would be added to the box beside it.
    if (_content) _content->dispose();
    const double width = _box->width();
    _content = put<Column>(*_box, {.width = width});

    const auto briefing = put<Picture>(_content, {.file = "image/armyTask/briefing.png"});
    put<Text>(briefing,
              {.text = task->dec, .size = 24, .wrap = true, .x = 215, .fromTop = 52, .width = 270, .height = 100});

    // The counter may run past its goal: a curVal of 12 with a target of 10 is shown as 10 of 10.
    const Int64 progress = std::min(the<TaskManager>().getArmyTaskInfo().curVal, task->target_value);
    const auto goal = put<Section>(_content, {.title = getLang("armyTask_1003"), .width = width});
    put<Text>(goal, {.text = getLang("armyTask_1005", task->name, progress, task->target_value),
                     .style = Text::NAME,
                     .align = Align::Centre,
                     .width = goal->innerWidth()});
    const auto rewards = put<Section>(_content, {.title = getLang("armyTask_1004"), .width = width});
    put<NamedRewards>(rewards, {.rewards = task->award, .width = rewards->innerWidth()});
    putKeys();
    // Laid out last, because putKeys() adds a different set of parts for each state of the task.
    _box->arrange();
}

// The order of the tests matters: the last two branches are reached by a task that is neither
// offered nor claimable. Today's task can then be finished for gold but not given up, while
// another one gets both keys.
void ArmyTaskModule::putKeys() {
    const ArmyTaskInfo& task = the<TaskManager>().getArmyTaskInfo();
    // Copied out because the handlers run at a later tap, when the TaskManager may hold another
    // task.
    const Int64 id = task.id;
    if (task.state == TASK_OFFERED) {
        put<UIPushButton>(_content, goldKey("take", getLang("armyTask_1002"),
                                            [id] { the<TaskManager>().MilitaryTaskAcitiveReq(id); }));
    } else if (task.state == TASK_CLAIMABLE) {
        put<UIPushButton>(_content, goldKey("collect", getLang("armyTask_1009"),
                                            [id] { the<TaskManager>().MilitaryTaskCompleteReq(id); }));
    } else if (task.isTodayMilitaryTask) {
        put<UIPushButton>(_content, finishKey(id, "ArmyTaskModule.doComplete"));
        put<Price>(_content, {.amount = PRICE_OF_FINISHING});
    } else {
        put<ButtonRow>(_content, {.buttons = {finishKey(id, "ArmyTaskModule.doComplete1"), cancelKey(id)}});
    }
}

SCREEN(ArmyTaskModule)

}  // namespace ovri
