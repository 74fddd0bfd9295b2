/*
 * Describes an item through the shared icon layout, with a second line about ownership, and
 * supplies the text on where to get an item.
 */
#include "ovri/module/common/alerts/ItemTipsAlert.h"

#include "ovri/data/ItemTables.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"
#include "widgets/display.h"

namespace ovri {

ItemTipsAlert::ItemTipsAlert(const ItemTips& tips) {
    auto* item = row<DaoJbiaoCfg>(tips.itemId);
    if (!item) return;

    TextLine owned;
    // A chip gets one of two fixed texts, depending on whether the amount is zero. Other items
    // show the amount itself, and at zero the line stays empty.
    if (tips.isChip) {
        owned =
            tips.amount == 0 ? TextLine{getLang("commander_10078"), COLOR_6} : TextLine{getLang("research_9"), COLOR_1};
    } else if (tips.amount != 0) {
        owned.text = getLang("bag_itemsAmount_text", tips.amount);
    }
    layOut({.icon = placed<ItemCell>({.item = {item->id}, .isNum = false, .canClick = false}),
            .iconRoom = ItemCell::ITEM_SIZE,
            .lines = {{itemTitle(item->id), itemColour(item->id)}, owned},
            .description = item->descStr + " ",  // an empty one takes a line too
            .descriptionWidth = 460,
            .note = whereToGet(item->id)});
}

// Returns an empty string for an unknown item too, and layOut() then reserves no height for the
// note.
String whereToGet(Int64 itemId) {
    auto* item = row<DaoJbiaoCfg>(itemId);
    return item && !item->way_des.empty() ? getLang("bag_items_getWay", item->way_des) : String();
}

}  // namespace ovri
