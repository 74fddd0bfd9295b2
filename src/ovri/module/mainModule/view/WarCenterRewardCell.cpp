#include "ovri/module/mainModule/view/WarCenterRewardCell.h"

#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"

namespace ovri {

WarCenterRewardCell::WarCenterRewardCell(const String& title, const String& description, std::span<const Int64> items)
    : Section({.title = title}) {
    constexpr Size PLACE_OF_ONE{145, 112};
    put<Text>(*this, {.text = description, .width = innerWidth()});
    if (items.empty()) return;
    const auto row = put<Node>(
        *this, {.width = PLACE_OF_ONE.width * static_cast<double>(items.size()), .height = PLACE_OF_ONE.height});
    for (double x = PLACE_OF_ONE.width / 2; const Int64 id : items) {
        put<ItemCell>(row, {.item = {id}, .isNum = false, .x = x, .y = 72});
        put<Text>(row, {.text = itemTitle(id),
                        .style = {20, itemColour(id)},
                        .align = Align::Centre,
                        .x = x,
                        .y = 12,
                        .width = PLACE_OF_ONE.width - 8});
        x += PLACE_OF_ONE.width;
    }
}

}  // namespace ovri
