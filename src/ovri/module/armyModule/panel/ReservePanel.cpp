/*
 * Shows the units left in reserve as a strip of cells, with controls for the count of the selected
 * slot above it. slideIn brings the panel up and lays out the strip, refresh follows the model
 * while the panel is visible, and hidePanel stops what is still running. Stock and selection are
 * both read from the page's TroopManager, so they have to be set there before slideIn or refresh
 * is called. Cells are made when first needed, kept by weapon id, and hidden rather than dropped
 * when their type runs out.
 */
#include "ovri/module/armyModule/panel/ReservePanel.h"

#include <set>

#include "ovri/module/armyModule/cell/ArmyWeaponCell.h"
#include "ovri/module/common/AmountPicker.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/ArmyCellUtil.h"
#include "ovri/module/language.h"
#include "ovri/util/findBy.h"
#include "widgets/UIScrollView.h"

namespace ovri {
namespace {

constexpr double RIM = 6;
constexpr Size PITCH{94, 106};
constexpr double CONTROLS_Y = ReservePanel::HEIGHT - 27;
constexpr int ROWS = 2, CELLS_AT_ONCE = 6;
constexpr double CELL_INTERVAL = 0.1;

}  // namespace

ReservePanel::ReservePanel(const Options& options) : _options(options) {
    setSize({display::width(), HEIGHT});
    setTouchEnabled(true);
    setVisible(false);
    put<Picture>(*this, {.file = "image/budui/panel_bg.png",
                         .stretch = true,
                         .width = width(),
                         .height = HEIGHT,
                         .anchor = BOTTOM_LEFT});
    _picker = put<AmountPicker>(*this, {.x = 236, .y = CONTROLS_Y, .width = 440, .changed = options.countChosen});
    _count = put<Text>(
        *this, {.name = "count", .style = Text::GOLD, .align = Align::Centre, .x = 518, .y = CONTROLS_Y, .width = 108});
    _hint = put<Text>(
        *this, {.text = getLang("troop_pickReserve"), .style = Text::MUTED, .x = 20, .y = CONTROLS_Y, .width = 540});
    _empty = put<Text>(*this,
                       {.text = getLang("troop_noReserve"), .align = Align::Centre, .x = width() / 2, .y = HEIGHT / 2});
    _close = put<UIPushButton>(*this, {.name = "closeReserve",
                                       .skin = "image/budui/btn_fold.png",
                                       .audioId = 0,
                                       .x = 606,
                                       .y = CONTROLS_Y,
                                       .click = options.closed});
    _strip = make<Node>();
    _view = put<UIScrollView>(
        *this,
        {.name = "reserve", .direction = Direction::Horizontal, .width = width(), .height = ROWS * PITCH.height});
    _view->addScrollNode(_strip);
}

void ReservePanel::slideIn() {
    if (!visible()) {
        setVisible(true);
        setY(-HEIGHT);
        // Comes back at the end of the slide, so this button cannot close the panel halfway.
        _close->setVisible(false);
        run(sequence({moveTo(SLIDE_TIME, {}).eased(sineOut), call([this] { _close->setVisible(true); })}));
    }
    layOut();
    scrollToSelected();
}

void ReservePanel::hidePanel() {
    stopAll();
    cancel("cells");
    setVisible(false);
}

void ReservePanel::layOut() {
    std::set<UInt32> listed;
    int made = 0;
    for (const WeaponInfo& units : troop().getWeaponList()) {
        // The selected type keeps its cell even when its last units have gone into the slot.
        if (troop().getStandbyNum(units.id) == 0 && troop().getSelectWeapon() != units.id) continue;
        Ref<ArmyWeaponCell>& cell = _cells[units.id];
        // A few at a time, so that the panel slides smoothly.
        if (!cell && ++made > CELLS_AT_ONCE) {
            // The lookup above has already entered an empty Ref for this type, which has to go
            // before the loop below dereferences every cell. The types from here on stay hidden
            // until the timer runs layOut again, which makes up to six more.
            _cells.erase(units.id);
            rearm("cells", CELL_INTERVAL, [this] {
                layOut();
                scrollToSelected();
            });
            break;
        }
        if (!cell) cell = makeCell(units.id);
        // Fills column by column from the top: the first type lands at x 53, y 159, the second
        // below it at y 53, the third beside the first at x 147.
        const auto [column, row] = std::div(static_cast<int>(listed.size()), ROWS);
        cell->setPosition({RIM + PITCH.width * (column + 0.5), PITCH.height * (ROWS - row - 0.5)});
        listed.insert(units.id);
    }
    for (const auto& [id, cell] : _cells) cell->setVisible(listed.contains(id));
    const double columns = std::ceil(static_cast<double>(listed.size()) / ROWS);
    _strip->setSize({std::max(width(), 2 * RIM + PITCH.width * columns), _view->getViewRect().height});
    // A strip that has become shorter may end before the right edge of the panel, and is then
    // pulled back flush with it.
    if (_strip->x() + _strip->width() < width()) _view->scrollTo({width() - _strip->width(), 0});
}

Ref<ArmyWeaponCell> ReservePanel::makeCell(UInt32 weaponId) {
    const auto cell = put<ArmyWeaponCell>(_strip, {.page = _options.page, .weaponId = weaponId});
    // Takes a plain reference, since a Ref to the cell inside its own callback would keep the cell
    // alive.
    cell->setSelectWeaponCallback([this, &cell = *cell](UInt32 id) {
        cell.run(ArmyCellUtil::pulse());
        _options.weaponTapped(id);
    });
    _options.cellMade(cell);
    return cell;
}

void ReservePanel::scrollToSelected() {
    const auto* selected = findIn(_cells, troop().getSelectWeapon());
    // In a panel 640 wide, a cell in the eighth column has x 711 and right 764, so the strip moves
    // to -124. With no selected cell, right is 0 and the strip goes to its start.
    const double right = selected ? (*selected)->x() + PITCH.width / 2 + RIM : 0;
    _view->scrollTo({std::min(0., width() - right), 0});
}

bool ReservePanel::lacksAType() const {
    return std::ranges::any_of(troop().getWeaponList(), [this](const WeaponInfo& units) {
        const auto* cell = findIn(_cells, units.id);
        return troop().getStandbyNum(units.id) > 0 && !(cell && (*cell)->visible());
    });
}

void ReservePanel::refresh() {
    if (!visible()) return;
    // Otherwise the cells keep their places under the player's finger.
    if (!hasTimer("cells") && lacksAType()) layOut();
    const auto [upper, current] = troop().getCurWeaponSliderNum();
    // The picker's range starts at 1, so a slot with nothing in it gets no picker.
    const bool counts = troop().getSelectWeapon() != 0 && current > 0;
    _picker->setVisible(counts);
    _count->setVisible(counts);
    _empty->setVisible(troop().getWeaponList().empty());
    _hint->setVisible(!counts && !_empty->visible());
    if (!counts) return;
    _picker->setRange(1, upper, current);
    _count->setText(std::to_string(current));
}

}  // namespace ovri
