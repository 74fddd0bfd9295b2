/*
 * Shows resource amounts as a row of icons with text. putResources makes a cell for each amount
 * and leaves sign, colour and form to the caller's write function, so the cell itself deals only
 * with finished text.
 */
#include "ovri/module/mailModule/view/FightResourceCell.h"

#include "engine/format.h"
#include "engine/picture.h"
#include "ovri/module/common/layout/ButtonRow.h"

namespace ovri {

FightResourceCell::FightResourceCell(const Options& options) {
    constexpr double ICON = 34;
    setSize({118, ICON});
    put<Picture>(*this, {.file = join("#main/resource_icon_", options.index, ".png"), .x = ICON / 2, .y = ICON / 2});
    _amount = put<Text>(*this, {.style = {18, WHITE}, .x = ICON + 2, .y = ICON / 2, .width = width() - ICON - 6});
}

FightResourceCell& FightResourceCell::updateCell(String text) {
    _amount->setText(std::move(text));
    return *this;
}

void putResources(Node& section, const std::array<double, 5>& amounts, const std::function<String(double)>& write) {
    const auto row = put<ButtonRow>(section, {.gap = 0});
    // The index is raised before use, so the amounts at 0 to 4 get the icons 1 to 5; their order
    // must match that of the icons.
    for (int index = 0; const double amount : amounts)
        put<FightResourceCell>(row, {.index = ++index})->updateCell(write(amount));
}

}  // namespace ovri
