/*
 * Makes one cell for each table row in the constructor, and on update hands every cell that has a
 * step its bought count.
 */
#include "ovri/module/activityModule/LimitBuyPanel.h"

#include "ovri/module/activityModule/LimitBuyCell.h"
#include "ovri/module/language.h"

namespace ovri {

LimitBuyPanel::LimitBuyPanel(Borrowed<Node> window, const ActState& activity) : ActivityPanel(window, activity) {
    putBanner({.file = "image/activity/limitTimeGift.jpg"});
    putNote(getLang("activity_1028", periodOf(activity.time1, activity.time3)));
    Column& column = putColumn();
    for (const Act_12004Cfg& good : rows<Act_12004Cfg>()) {
        _cells.push_back(make<LimitBuyCell>(good, WIDTH));
        column.add(_cells.back());
    }
}

void LimitBuyPanel::updatePanel() {
    const std::vector<ActDetail> bought = steps();
    // Cells and steps are paired by position, so both must keep the same order; a cell without a
    // step keeps its gray button.
    for (std::size_t i = 0; i < std::min(_cells.size(), bought.size()); ++i) _cells[i]->setBought(bought[i].value);
}

ACTIVITY_PANEL(LimitBuyPanel)

}  // namespace ovri
