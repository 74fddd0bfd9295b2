/*
 * Lists the requirements of a cost under a row of captions and tells the caller which of them are
 * not met. The panel either has a fixed height and scrolls, or grows with its rows. The
 * constructor builds the frame, the captions and an empty container; setData() fills the container
 * with rows, keeps their count and fits the background to the panel. Quantities come afterwards
 * through setNum().
 */
#include "ovri/module/common/view/CostRows.h"

#include "ovri/module/common/view/CostRow.h"
#include "ovri/module/language.h"
#include "widgets/UIScrollView.h"
#include "widgets/display.h"
#include "widgets/fillCells.h"

namespace ovri {
namespace {

constexpr Rect BG_INSETS{35, 60, 2, 2};
constexpr double HEAD_HEIGHT = 50, FIRST_ROW_Y = -78, SCROLLING_HEIGHT = 285, FOOT = 5;
constexpr double ABOVE_FIRST_ROW = 30;  // from its middle to the top of an icon

}  // namespace

CostRows::CostRows(const Options& options) : _panel{options.width, 0}, _gap(options.gap) {
    // A panel that does not scroll has a height of 0 until its first cost is set.
    if (options.canScroll) _panel.height = options.height > 0 ? options.height : SCROLLING_HEIGHT;
    if (!options.bgSkin.empty()) {
        _bg = put<Picture>(*this, {.file = options.bgSkin,
                                   .insets = BG_INSETS,
                                   .width = _panel.width,
                                   .height = _panel.height,
                                   .anchor = TOP_LEFT});
        _bg->setTouchEnabled(true);
    }
    // With a gap of 50 the captions start at 80, 245 and 365. The need in a row also starts at
    // 245: 40 for the icon and 205 from there.
    const std::pair<const char*, double> captions[] = {
        {"common_name", 80}, {"common_need", 195 + _gap}, {"common_own", 265 + 2 * _gap}};
    for (const auto& [key, x] : captions) {
        put<Label>(*this, {.text = getLang(key),
                           .size = 24,
                           .colour = LABEL_COLOR_TITLE2,
                           .x = x,
                           .y = -HEAD_HEIGHT / 2,
                           .anchor = CENTER_LEFT});
    }
    _container = put<Node>(*this, {.y = FIRST_ROW_Y});
    if (options.canScroll) addScrollView();
}

void CostRows::addScrollView() {
    // Measured from the lower left corner. At a height of 285 it starts at -280 and is 230 high,
    // so it ends at -50, just under the captions.
    const Rect window{10, FOOT - _panel.height, _panel.width, _panel.height - HEAD_HEIGHT - FOOT};
    _scroll = put<UIScrollView>(*this, {.direction = Direction::Vertical, .viewRect = window});
    // Some rows have no icon, and the list would come to rest higher than it begins.
    _container->setSize({_panel.width, ABOVE_FIRST_ROW});
    _scroll->addScrollNode(_container).scrollToStart();
    put<Picture>(*this, {.file = "image/common/scroll_bottom.png",
                         .stretch = true,
                         .y = -_panel.height,
                         .width = _panel.width,
                         .anchor = BOTTOM_LEFT});
}

NotEnough CostRows::setData(const Cost* cost) {
    // The empty answer is the same as for a cost that is met, and the old rows stay in the hidden
    // panel.
    if (!cost) {
        setVisible(false);
        return {};
    }
    const std::vector<Requirement> needs = requirementsOf(*cost);
    fillCells(
        _rows, needs,
        [this](int place) {
            return put<CostRow>(
                _container, {.gap = _gap, .x = CostRow::ICON_X, .y = -place * CostRow::HEIGHT, .width = _panel.width});
        },
        [](CostRow& row, const Requirement& need) { row.updateData(need); });

    // A refill because a stock has grown leaves the list where the player has it.
    const bool otherRows = std::exchange(_count, needs.size()) != needs.size();
    // Only the number of rows is compared, so another cost with as many rows keeps the scroll
    // position too.
    if (_scroll && otherRows) _scroll->scrollToStart();
    // Three requirements give 50 + 3 * 67 = 251. The background must be resized after this.
    if (!_scroll) _panel.height = HEAD_HEIGHT + CostRow::HEIGHT * static_cast<double>(_count);
    if (_bg) _bg->setSize(_panel);
    return missing(*cost);
}

// Belongs after setData(), which writes the needs for one unit again.
void CostRows::setNum(Int64 num) {
    for (const auto& row : _rows) row->setNum(num);
}

}  // namespace ovri
