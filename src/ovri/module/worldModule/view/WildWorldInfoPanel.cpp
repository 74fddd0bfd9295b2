/*
 * Shows the camera's tile on a button over the map, and hands the same tile to the pointer to the
 * base on each updatePos().
 */
#include "ovri/module/worldModule/view/WildWorldInfoPanel.h"

#include "ovri/module/worldModule/view/WildCoordinatePanel.h"
#include "widgets/UIPushButton.h"

namespace ovri {

WildWorldInfoPanel::WildWorldInfoPanel(const Options& options) : Node(options) {
    const auto button = put<UIPushButton>(*this, {.name = "coordinate",
                                                  .skin = "image/wildWorld/wild_coordinate_bg.png",
                                                  .stretch = true,
                                                  .downScale = 0.9,
                                                  .x = screenSize().width / 2,
                                                  .y = 235,
                                                  .width = 188,
                                                  .height = 42,
                                                  .click = WildCoordinatePanel::show});
    // The rows are placed within the button. Its middle is at 94, so x ends at 124 and y starts at
    // 131; longer numbers grow away from the gap between them.
    const Point middle = button->size().centre();
    _x = put<DigitRow>(button, {.type = NumType::Main, .x = middle.x + 30, .y = middle.y, .anchor = CENTER_RIGHT});
    _y = put<DigitRow>(button, {.type = NumType::Main, .x = middle.x + 37, .y = middle.y, .anchor = CENTER_LEFT});
    _distance = put<WildDistance>(*this);
}

void WildWorldInfoPanel::updatePos(Tile centre) {
    for (const auto& [digits, value] : {std::pair(_x, centre.x), std::pair(_y, centre.y)}) {
        if (const String text = std::to_string(value); text != digits->shownText()) digits->setText(text);
    }
    // Runs even when the digits stay the same, since the pointer also depends on the focus point,
    // which can move within one tile.
    _distance->updateDistance(centre);
}

}  // namespace ovri
