/*
 * Runs the row of category buttons and the cover for a locked category. A tap or the derived
 * page's chooseMenu() goes through showMenu(), which stores the index, marks the button, lets the
 * page list its rows and then refreshes it. The derived refresh() decides on the lock and calls
 * setLock().
 */
#include "ovri/module/commanderModule/chip/WeaponMenuPage.h"

#include "ovri/module/common/layout/kit.h"
#include "widgets/onTap.h"

namespace ovri {

namespace {

constexpr double MENU_HEIGHT = 100, MENU_PITCH = 107, FIRST_MENU_X = 52.5, COVER_OPACITY = 200;

}  // namespace

// Chooses no category yet: that would call virtual methods of a page whose own constructor has not
// run.
WeaponMenuPage::WeaponMenuPage(Borrowed<Node> window, int firstMenu, int lastMenu) : TabPage(window) {
    const auto strip = body().top(MENU_HEIGHT);
    for (int index = firstMenu; index <= lastMenu; ++index) {
        _menus.push_back(put<WeaponMenuCell>(strip, {.index = index,
                                                     .x = FIRST_MENU_X + MENU_PITCH * (index - firstMenu),
                                                     .y = MENU_HEIGHT / 2,
                                                     .click = [this, index] { showMenu(index); }}));
    }
}

void WeaponMenuPage::showMenu(int index) {
    const int first = _menus.front()->getCellIndex();
    // With buttons 2 to 5, an index of 9 becomes the current one, or 2 if none has been chosen.
    if (index < first || index > _menus.back()->getCellIndex()) index = _menuIndex > 0 ? _menuIndex : first;
    // Choosing the same category again does no work. The new index is stored first, because
    // showCategory() and refresh() read it through category().
    if (std::exchange(_menuIndex, index) == index) return;
    for (const auto& menu : _menus) menu->setMenuSelected(menu->getCellIndex() == index);
    showCategory();
    refresh();
}

void WeaponMenuPage::setLock(const String& reason) {
    // The old cover goes first, so repeated refreshes don't pile up covers and a new reason
    // replaces the last.
    if (_cover) std::exchange(_cover, nullptr)->dispose();
    if (reason.empty()) return;
    const Size area = body().size();
    _cover = put<Node>(body(), {.width = area.width, .height = area.height, .anchor = BOTTOM_LEFT, .z = 1});
    _cover->setName("cover");
    // The empty handler makes the cover take the touches, which would otherwise reach the list
    // below.
    onTap(_cover, [] {});
    put<Picture>(_cover, {.file = "#common/itemNumBg.png",
                          .stretch = true,
                          .width = area.width,
                          .height = area.height,
                          .anchor = BOTTOM_LEFT})
        ->setOpacity(COVER_OPACITY);
    // Turns the middle of the screen into the body's own coordinates by taking off where the body
    // starts.
    const double middle = display::cy() - body().box().y;
    put<Picture>(_cover, {.file = "image/skill/lockBand.png", .x = display::cx(), .y = middle});
    put<Text>(_cover, {.text = reason,
                       .style = {26, COLOR_6},
                       .align = Align::Centre,
                       .x = display::cx(),
                       .y = middle,
                       .width = 600});
}

}  // namespace ovri
