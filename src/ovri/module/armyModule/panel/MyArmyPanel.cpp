/*
 * Builds one row of the garage list in initUI, and toUpdate then hands each entry of the series to
 * the cell at the same position.
 */
#include "ovri/module/armyModule/panel/MyArmyPanel.h"

#include "ovri/module/armyModule/cell/MyArmyCell.h"

namespace ovri {

MyArmyPanel::MyArmyPanel(int index, bool isReload) {
    setSize({630, 185});
    create({.index = index, .delayCreate = isReload});
}

void MyArmyPanel::initUI() {
    // n goes up before it is used, so the cells are put at x = 80, 235, 390 and 545 in the row of
    // 630.
    for (int n = 0; auto& cell : _cells) cell = put<MyArmyCell>(*this, {.x = 155.0 * ++n - 75, .y = height() / 2});
    put<Picture>(*this,
                 {.file = "#common/line3.png", .stretch = true, .x = width() / 2, .y = 2, .width = width() - 16});
}

void MyArmyPanel::toUpdate(const ArmoryManager::SeriesRow& group) {
    for (std::size_t i = 0; i < _cells.size(); ++i) _cells[i]->setData(group[i]);
}

}  // namespace ovri
