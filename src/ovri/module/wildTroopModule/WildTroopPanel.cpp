/*
 * Gathers the marches of the player into one list and lays out a row for each. updateData() joins
 * the troops of the task list with the player's own march to the world boss, pairs each with its
 * progress, and lets fillCells() make and fill the rows. They hang in _rows, so the fold key hides
 * them by hiding that one node.
 */
#include "ovri/module/wildTroopModule/WildTroopPanel.h"

#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/wildTroopModule/WildTroopCell.h"
#include "widgets/fillCells.h"

namespace ovri {
namespace {

constexpr double FROM_TOP = 220, ROW_X = 20, FIRST_ROW = 50, ROW_PITCH = 63, COLUMN_PITCH = 162;

int rowsAbove(double y) {
    const double room = display::height() - FROM_TOP - FIRST_ROW - y;
    // On a display 960 high, y = 545 leaves 960 - 220 - 50 - 545 = 145, room for 145 / 63 = 2
    // further rows after the first, so 3. The lower bound of 1 also keeps the division in
    // placeOfRow() from dividing by zero.
    return std::max(static_cast<int>(room / ROW_PITCH) + 1, 1);
}

/// Below the first column stand the icons of the main screen: on a short phone, many troops need a second one, which
/// may reach down to the key that names the place.
Point placeOfRow(int index) {
    constexpr double ICONS_TOP = 545, PLACE_TOP = 300;
    const int inFirst = rowsAbove(ICONS_TOP);
    if (index < inFirst) return {ROW_X, -FIRST_ROW - index * ROW_PITCH};
    // With 3 rows in the first column and 7 in the others, index 3 opens the second column at x =
    // 182, and index 10 the third at x = 344.
    const auto [column, line] = std::div(index - inFirst, rowsAbove(PLACE_TOP));
    return {ROW_X + (column + 1) * COLUMN_PITCH, -FIRST_ROW - line * ROW_PITCH};
}

struct TroopOut {
    TaskTroopInfo troop;
    TroopProgress progress;
};

std::vector<TroopOut> troopsOut() {
    const auto& world = the<WorldManager>();
    std::vector<TroopOut> all;
    for (const TaskTroopInfo& troop : world.getTaskTroopList())
        all.push_back({troop, TroopProgress::of(troop, serverTime())});

    const auto& toBoss = world.getUsedWorldBossXingJun();
    if (const auto own = toBoss.find(the<RoleManager>().getRoleId().value_or(0)); own != toBoss.end()) {
        const WorldMarch& march = own->second;
        // The row expects a TaskTroopInfo, so one is made up from the march. Its time is already
        // in seconds, hence the speed of 1.
        all.push_back({{.type = GameDef::TROOP_WORLD_BOSS, .targetPos = march.targetPos},
                       {.left = 1.0 * march.left().wholeSeconds(), .total = 1.0 * march.totalTime, .speed = 1}});
    }
    return all;
}

}  // namespace

WildTroopPanel::WildTroopPanel(Borrowed<Node> container) : BasePage(container, {.autoAdd = false}) {
    pos(0, display::height() - FROM_TOP);
    _fold = put<UIPushButton>(
        _root,
        {.name = "fold", .skin = "image/wildWorld/btn_hide.png", .downScale = 0.98, .x = 90, .y = -4, .click = [this] {
             toggleFold();
         }});
    _rows = put<Node>(_root, {});
}

void WildTroopPanel::updateData() {
    // A row that gets no troop this time is not reached by its own updateData(), so its clock has
    // to be ended here.
    stopAll();
    const std::vector<TroopOut> troops = troopsOut();
    troops.empty() ? hidePage() : showPage();
    fillCells(
        _cells, troops,
        [this](int index) {
            auto cell = make<WildTroopCell>();
            // The place depends on the index alone, so it is set once, when the row is made.
            cell->setPosition(placeOfRow(index));
            _rows->add(cell);
            return cell;
        },
        [](WildTroopCell& cell, const TroopOut& out) { cell.updateData(out.troop, out.progress); });
}

void WildTroopPanel::stopAll() {
    for (const auto& cell : _cells) cell->stop();
}

void WildTroopPanel::toggleFold() {
    const bool folds = _rows->visible();
    _rows->setVisible(!folds);
    _fold->setFlippedY(folds);
}

}  // namespace ovri
