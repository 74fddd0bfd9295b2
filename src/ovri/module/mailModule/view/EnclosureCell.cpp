/*
 * Lays out an attachment at fixed places: the icon on the left, the name above the count beside
 * it. The constructor builds the parts once and updateDatas refills them.
 */
#include "ovri/module/mailModule/view/EnclosureCell.h"

#include "ovri/data/ItemTables.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {

EnclosureCell::EnclosureCell(const Options& options) {
    constexpr double LEFT = 98;
    setSize({295, 88});
    if (options.showBg) putPlate(*this, size());
    _icon = put<ItemCell>(*this, {.isNum = false, .x = 44, .y = height() / 2});
    _name = put<Text>(*this, {.style = Text::NAME, .x = LEFT, .y = 60, .width = width() - LEFT - 6});
    _count = put<Text>(*this, {.size = 20, .x = LEFT, .y = 28});
}

void EnclosureCell::updateDatas(Int64 itemId, Int64 count) {
    const bool known = row<DaoJbiaoCfg>(itemId) != nullptr;
    // Without a row in DaoJbiaoCfg the icon is hidden and the count blank, which also clears what
    // an earlier item left.
    _icon->setItemDatas(itemId, count).setVisible(known);
    _name->setText(itemTitle(itemId), itemColour(itemId));
    _count->setText(known ? shortNumber(static_cast<double>(count)) : "");
}

}  // namespace ovri
