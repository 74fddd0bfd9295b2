/*
 * Shows an item's icon with its name and amount beside it; updateData() can be called again to
 * reuse the cell.
 */
#include "ovri/module/common/view/PreviewCell.h"

#include "engine/format.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/view/ItemCell.h"

namespace ovri {

PreviewCell::PreviewCell() {
    setSize({250, ItemCell::ITEM_SIZE});
    _icon = put<ItemCell>(*this, {.x = 50, .y = 40});
    _name = put<Text>(*this, {.style = Text::NAME, .x = 102, .y = 56, .width = 146});
    _amount = put<Text>(*this, {.style = Text::GOLD, .x = 102, .y = 24, .width = 146});
}

void PreviewCell::updateData(Int64 itemId, Int64 amount) {
    // An id without a row would leave the old drawing, so the icon is cleared first. The name is
    // read from the icon and so must come after its new item.
    _icon->clear();
    _icon->setItemDatas(itemId, amount);
    _name->setText(_icon->getName(), itemColour(itemId));
    _amount->setText(join("+", amount));
}

}  // namespace ovri
