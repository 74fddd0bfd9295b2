#include "ovri/module/commanderListModule/CommanderAwardCell.h"

#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/view/ItemCell.h"

namespace ovri {

CommanderAwardCell::CommanderAwardCell(const Options& options) {
    const auto icon = put<ItemCell>(*this, {.item = {options.itemId, options.amount}});
    put<Text>(*this, {.text = icon->getName(),
                      .style = {18, itemColour(options.itemId)},
                      .align = Align::Centre,
                      .y = -58,
                      .width = 160});
    if (options.amount == options.tableAmount) return;
    const auto glow = put<Picture>(*this, {.file = "image/commanderList/draw_glow.png", .scale = 4, .z = -1});
    glow->setOpacity(0);
    glow->run(sequence({fadeIn(0.5), forever(rotateBy(10, 360))}));
}

}  // namespace ovri
