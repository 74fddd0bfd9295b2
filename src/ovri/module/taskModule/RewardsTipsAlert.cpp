/*
 * Lists a task's name, progress and rewards in a column; the column stays empty if the task has no
 * configuration.
 */
#include "ovri/module/taskModule/RewardsTipsAlert.h"

#include "ovri/manager/TaskManager.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/view/PreviewCell.h"
#include "ovri/module/taskModule/TaskCell.h"

namespace ovri {

RewardsTipsAlert::RewardsTipsAlert(const Options& options) : Column({.width = Popup::INNER_WIDTH}) {
    constexpr double ROW_HEIGHT = 96, MOST_ROWS = 3.5;
    const auto* cfg = the<TaskManager>().getTaskCfg(options.task.id);
    if (!cfg) return;
    put<Text>(*this, {.text = cfg->name, .style = Text::TITLE, .align = Align::Centre, .width = width()});
    put<Text>(*this, {.text = progressText(options.task, *cfg), .align = Align::Centre});

    // Two rewards share a row and the whole-number division rounds up: 5 rewards take 3 rows. 7
    // would take 4, which is cut to 3.5 or 336 in height, and none still keeps one row.
    const double lines = std::clamp<double>((cfg->award.size() + 1) / 2, 1, MOST_ROWS);
    const auto room = put<Node>(*this, {.width = width(), .height = lines * ROW_HEIGHT});
    const auto grid = put<GridOf<PreviewCell, IdAmount>>(room, {.columns = 2});
    grid->source = [award = cfg->award] { return award; };
    grid->fill = [](PreviewCell& cell, const IdAmount& reward) { cell.updateData(reward[0], reward[1]); };
    grid->reload();
}

}  // namespace ovri
