/*
 * Adds a head row and the describing texts of one stack to a column, choosing the details by the
 * item's config row. A weapon part gets its properties and power, and other items get the amount
 * held.
 */
#include "ovri/module/equipModule/EquipCard.h"

#include "ovri/data/ItemTables.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/alerts/ItemTipsAlert.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/view/ItemCell.h"

namespace ovri {

void putEquipCard(Column& column, const ItemData& stack) {
    const auto* item = row<DaoJbiaoCfg>(stack.itemId);
    // An id without a config row leaves the column as it was.
    if (!item) return;
    const auto& parts = the<EquipManager>();
    auto head = put<ListRow>(column, {.width = column.width()});
    head->putIcon<ItemCell>(
        {.item = {stack.itemId, stack.count, stack.diy, stack.level}, .canClick = false, .showLeftTop = true});
    head->setTitle(itemTitle(stack.itemId, stack.diy, stack.level), itemColour(stack.itemId));
    if (item->isWeaponPart()) {
        // Mind the order of arguments: getEquipPropertyStr takes diy before level, getPower below
        // takes level before diy.
        head->setDetail(parts.getEquipPropertyStr(stack.itemId, stack.diy, stack.level));
        head->putUnder<Text>(
            {.text = getLang("equip_power", shortest(parts.getPower(stack.itemId, stack.level, stack.diy))),
             .style = Text::GOLD});
    } else {
        head->setDetail(getLang("bag_itemsAmount_text", stack.count));
    }
    // Empty texts are skipped so that they take no place in the column.
    for (const String& text : {item->descStr, whereToGet(stack.itemId)}) {
        if (!text.empty())
            put<Text>(column, {.text = text, .size = 20, .wrap = true, .width = column.width() - Popup::PADDING});
    }
}

}  // namespace ovri
