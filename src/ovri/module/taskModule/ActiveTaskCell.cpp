/*
 * Fills a list row with one daily task and leads the player to where it is done. show() keeps the
 * id, and the key looks the task up by it when pressed.
 */
#include "ovri/module/taskModule/ActiveTaskCell.h"

#include "engine/format.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TaskManager.h"

namespace ovri {

ActiveTaskCell::ActiveTaskCell() : ListRow({.button = blueKey("go", getLang("bag_btn_goto"), [this] { go(); })}) {}

void ActiveTaskCell::show(Int64 taskId) {
    const auto& tasks = the<TaskManager>();
    // The row is used without a check, so the id must be one that the configuration knows.
    const RenWuCfg& task = *tasks.getTaskCfg(taskId);
    const bool isOpen = the<RoleManager>().getLevel() >= task.zhujue_lv, done = tasks.isActiveTaskDone(task);
    _id = taskId;
    setIcon(task.icon);
    setTitle(task.name);
    setNote(getLang("task_points", task.award_huoyue));
    setDetail(task.dec);
    button().setVisible(isOpen && !done);
    // Below the required level the row names that level in place of the progress.
    if (!isOpen) return _progress->setText(getLang("common_10025", task.zhujue_lv), Text::BAD.colour);

    // A target type with no recorded progress counts as 0.
    const Int32 progress = tasks.getActiveTaskInfo(task.target_type).value_or(0);
    const String status = done ? "#75fb5e" + getLang("common_10026") : "#ff4f4f" + getLang("common_10045");
    _progress->setText(join(getLang("task_1041", progress, task.target_value), " ", status), Text::BODY.colour);
}

void ActiveTaskCell::go() const {
    if (auto* task = the<TaskManager>().getTaskCfg(_id)) the<TaskManager>().gotoHandler(*task);
}

}  // namespace ovri
