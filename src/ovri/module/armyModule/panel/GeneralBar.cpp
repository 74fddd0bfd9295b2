/*
 * Lays out the general icons and two buttons once, after which refresh redraws them from the model
 * of the page. The bar keeps no state of the line-up itself: the view shown and the lock come in
 * with each refresh, and taps on the two buttons go to the callbacks in the options.
 */
#include "ovri/module/armyModule/panel/GeneralBar.h"

#include "ovri/module/armyModule/cell/ArmyJiangLingIcon.h"

namespace ovri {
namespace {

constexpr double MIDDLE = GeneralBar::HEIGHT / 2, ICON_PITCH = 60;
constexpr const char *TO_GENERALS = "image/budui/btn_generals.png", *TO_UNITS = "image/budui/btn_units.png";

}  // namespace

GeneralBar::GeneralBar(const Options& options) : _page(options.page) {
    setSize({display::width(), HEIGHT});
    setTouchEnabled(true);
    put<Picture>(*this, {.file = "image/budui/bar_bg.png", .anchor = BOTTOM_LEFT});
    // Slots count from 1 and _icons from 0. The icons stand at x = 42, 102 and so on to 342 for
    // the sixth, left of the carrier button at 512.
    for (int slot = 1; slot <= Formation::SLOTS; ++slot) {
        _icons.push_back(
            put<ArmyJiangLingIcon>(*this, {.page = _page, .slot = slot, .x = ICON_PITCH * slot - 18, .y = MIDDLE}));
    }
    _ship = put<UIPushButton>(
        *this,
        {.name = "ship", .skin = "image/budui/btn_ship.png", .x = 512, .y = MIDDLE, .click = options.shipTapped});
    _generals = put<UIPushButton>(
        *this, {.name = "generals", .skin = TO_GENERALS, .x = 594, .y = MIDDLE, .click = options.generalsTapped});
}

void GeneralBar::refresh(bool showsGenerals, bool locked) {
    const TroopManager& troop = the<TroopMgrList>().of(_page);
    for (int slot = 1; slot <= Formation::SLOTS; ++slot) {
        _icons[slot - 1]->updateData(troop.getJiangLingByLoc(slot));
        _icons[slot - 1]->setCanClick(!locked);
    }
    // The button pictures the view it leads to, not the one shown.
    _generals->setButtonImageAll(showsGenerals ? TO_UNITS : TO_GENERALS);
    _ship->setVisible(!showsGenerals && !locked);
}

}  // namespace ovri
