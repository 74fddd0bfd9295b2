/*
 * Pairs an item cell with a text label and fills both from one item row. The setters return the
 * cell, so an owner can chain them after updateCell(). That order matters, because updateCell()
 * writes the label's text and colour anew.
 */
#include "ovri/module/common/view/RewardsCell.h"

#include "ovri/data/ItemTables.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/view/ItemCell.h"

namespace ovri {
namespace {

constexpr double NAME_Y = -60, NAME_WIDTH = 130;

}  // namespace

RewardsCell::RewardsCell(const Options& options) {
    setCascade(true);
    if (options.showBg) put<Picture>(*this, {.file = "image/common/rewardBg.png"});
    _itemCompoment = put<ItemCell>(*this, {.isNum = options.showNum});
    _nameLabel = put<Text>(*this, {.text = "道具名字道具",
                                   .style = {18, WHITE},
                                   .align = Align::Centre,
                                   .y = NAME_Y,
                                   .width = options.width > 0 ? options.width : NAME_WIDTH});
}

RewardsCell& RewardsCell::updateCell(Int64 itemId, Int64 count) {
    if (const auto* item = row<DaoJbiaoCfg>(itemId)) {
        _itemCompoment->setItemDatas(itemId, count);
        _nameLabel->setText(item->name, itemColour(itemId));
    }
    return *this;
}

// Writes into the name label, so the text replaces the item's name and not the number on the icon.
RewardsCell& RewardsCell::setAmountLebel(String text) {
    _nameLabel->setText(std::move(text));
    return *this;
}

// The label takes a colour together with a text, so the present text is handed back to it.
RewardsCell& RewardsCell::setAmountColor(Colour colour) {
    _nameLabel->setText(_nameLabel->text(), colour);
    return *this;
}

void RewardsCell::addNameBg() {
    put<Picture>(*this,
                 {.file = "image/common/line5.png", .stretch = true, .y = NAME_Y, .width = 100, .height = 24, .z = -1})
        ->setOpacity(168);
}

}  // namespace ovri
