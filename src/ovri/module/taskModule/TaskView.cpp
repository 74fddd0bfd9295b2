/*
 * Fills one section with a title and a cell for each of its tasks, then lays it out anew.
 */
#include "ovri/module/taskModule/TaskView.h"

#include "ovri/manager/TaskManager.h"
#include "widgets/fillCells.h"

namespace ovri {

TaskView::TaskView() : Section({.title = getLang("task_1003"), .gap = 5}) {}

void TaskView::show(int section) {
    constexpr const char* TITLES[] = {"task_1003", "task_1004", "task_1005", "task_1006"};
    // Sections are numbered from 1 to 4; any other number would reach outside the titles.
    setTitle(getLang(TITLES[section - 1]));
    fillCells(
        _cells, the<TaskManager>().getTaskViewInfo(section),
        [this](int) { return put<TaskCell>(*this, {.width = innerWidth()}); },
        [](TaskCell& cell, const TaskInfo& task) { cell.show(task); });
    arrange();
}

}  // namespace ovri
