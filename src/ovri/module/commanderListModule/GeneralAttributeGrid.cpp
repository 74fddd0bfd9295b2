/*
 * Lays out at most four attributes of a general in two columns. Each show() asks the manager for
 * the values, removes the old lines and builds new ones, so it can be called again for another
 * level or quality.
 */
#include "ovri/module/commanderListModule/GeneralAttributeGrid.h"

#include "ovri/manager/CommanderListManager.h"
#include "ovri/module/common/view/AttributeLine.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/display.h"

namespace ovri {
namespace {

constexpr double ICON = 42, GAP = 3, AFTER_VALUE = 10;
constexpr std::size_t SHOWN = 4;

String written(const AttributeValue& attribute) {
    return " +" + rateText(attribute.value);
}

}  // namespace

GeneralAttributeGrid::GeneralAttributeGrid(const Options& options) {
    // Two lines of 42 and the gap of 3 make a height of 87.
    setSize({options.width, 2 * ICON + GAP});
}

void GeneralAttributeGrid::show(Int64 generalId, int level, int quality, std::optional<int> nextQuality) {
    const auto& generals = the<CommanderListManager>();
    const auto present = generals.getPropertyList(generalId, level, quality);
    // Without a next quality this is the same list again, so it does not shorten the loop below.
    const auto coming = generals.getPropertyList(generalId, level, nextQuality.value_or(quality));
    removeChildren();
    // The shorter list sets the bound, so both present[place] and coming[place] exist.
    for (std::size_t place = 0; place < std::min({present.size(), coming.size(), SHOWN}); ++place) {
        // Places 0 and 1 share the row at y = 45, places 2 and 3 the one at y = 0. Odd places
        // start at half the width.
        const auto line = put<AttributeLine>(*this, {.iconSize = ICON,
                                                     .value = AttributeLine::Value::AfterName,
                                                     .x = place % 2 ? width() / 2 : 0,
                                                     .y = place < 2 ? ICON + GAP : 0,
                                                     .width = width() / 2 - AFTER_VALUE});
        const AttributeValue& attribute = present[place];
        if (nextQuality) {
            line->updateData(attribute.key, written(attribute), written(coming[place]));
        } else {
            line->updateData(attribute.key, join(COLOR_2_STR, written(attribute)));
        }
    }
}

}  // namespace ovri
