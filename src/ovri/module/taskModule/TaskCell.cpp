/*
 * Shows one main-line task as a list row with a key, a reward box beside it and a glow over the
 * key. show() copies the task into the cell, and both click handlers read that copy at the moment
 * of the click, so a cell that is filled again acts on its newest task.
 */
#include "ovri/module/taskModule/TaskCell.h"

#include "engine/format.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TaskManager.h"
#include "ovri/movie/BlendMovie.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {

// A yes-or-no task has no count worth showing, so its state stands in: 0 of 1 while it runs, 1 of
// 1 afterwards.
String progressText(const TaskInfo& task, const RenWuCfg& cfg) {
    if (cfg.target_type == RenWuCfg::YES_OR_NO) return getLang("task_1041", task.state == TASK_RUNNING ? 0 : 1, 1);
    return getLang("task_1041", shortNumber(task.curVal), shortNumber(cfg.target_value));
}

TaskCell::TaskCell(const Options& options)
    : ListRow({.button = goldKey("rewardBtn", getLang("common_10014"), [this] { act(); }), .width = options.width}) {
    const Point key{button().x(), button().y()};
    put<UIPushButton>(*this, {.name = "rewards",
                              .skin = "image/task/rewards.png",
                              .x = key.x - button().getButtonSize().width / 2 - 36,
                              .y = key.y - 14,
                              .click = [this] { dispatchEvent(EventName::SHOW_TASK_REWARDSTIPS, Int64{_task.id}); }});
    // The movie plays from the start inside this node, and show() merely hides or reveals the
    // node.
    _glow = put<Node>(*this, {.x = key.x, .y = key.y});
    const auto glow = put<BlendMovie>(_glow, {.frames = "Btn_unLock", .interval = 0.125, .blend = Blend::Add});
    glow->setScale(0.45, 0.8);
    glow->play();
}

void TaskCell::show(const TaskInfo& task) {
    const RenWuCfg& cfg = *the<TaskManager>().getTaskCfg(task.id);
    const bool running = task.state == TASK_RUNNING;
    _task = task;
    setIcon(cfg.icon);
    setTitle(cfg.name);
    setDetail(progressText(task, cfg));
    setButton(running ? BUTTON_BLUE : BUTTON_YELLOW, getLang(running ? "bag_btn_goto" : "common_10014"));
    // The glow marks only running tasks, and only up to and including the level in guangxiao.
    _glow->setVisible(running && the<RoleManager>().getLevel() <= cfg.guangxiao);
}

void TaskCell::act() const {
    auto& tasks = the<TaskManager>();
    // The copy in the cell may outlive the task, so the manager is asked whether it still exists.
    if (!tasks.getTaskInfo(_task.id)) return;  // claimed, and about to leave the list
    if (_task.state != TASK_RUNNING) return void(tasks.reqTaskComplete(_task.id));
    if (auto* cfg = tasks.getTaskCfg(_task.id)) tasks.gotoHandler(*cfg);
}

}  // namespace ovri
