/*
 * Builds the page once, with one reward cell for each threshold that the task manager lists, and
 * afterwards only brings it up to date. refresh() reads the points anew and passes the call on to
 * the reward cells and the list.
 */
#include "ovri/module/taskModule/ActivePanel.h"

#include "ovri/manager/TaskManager.h"

namespace ovri {

ActivePanel::ActivePanel(Borrowed<Node> window) : TabPage(window) {
    const auto head = put<Section>(body().top(262), {.title = getLang("task_activeness"), .x = 320, .fromTop = 4});
    _points = put<Bar>(head, {.labelSize = 16, .width = head->innerWidth(), .height = 24});
    const auto shelf = put<ButtonRow>(head, {.gap = 0, .width = head->innerWidth()});
    for (const Int64 threshold : the<TaskManager>().getRewardsArr()) {
        _rewards.push_back(put<ActiveRewardsCell>(shelf, {.threshold = threshold}));
    }
    _list = put<ListOf<ActiveTaskCell, Int64>>(body(), {});
    // The list asks for the keys through this function, so it holds no copy that could grow stale.
    _list->source = [] { return the<TaskManager>().getActiveTaskKeyArr(); };
}

void ActivePanel::refresh() {
    const auto& tasks = the<TaskManager>();
    _points->show(tasks.getCurActivePro(), tasks.getMaxActivePro());
    for (const auto& reward : _rewards) reward->refresh();
    _list->reload(Keep::Place);
}

}  // namespace ovri
