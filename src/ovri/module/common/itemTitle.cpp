/*
 * Gives the title and colour of an item, with a plain title and white as fallbacks for an id
 * without a row.
 */
#include "ovri/module/common/itemTitle.h"

#include "engine/format.h"
#include "ovri/manager/BagManager.h"
#include "ovri/util/Colours.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {

String itemTitle(Int64 itemId) {
    return the<BagManager>().getItemName(itemId, BagManager::Name::Plain);
}

String itemTitle(Int64 itemId, int diy, int level) {
    auto* item = row<DaoJbiaoCfg>(itemId);
    if (!item || !item->isWeaponPart()) return itemTitle(itemId);
    // With diy 0 the brackets are left out: level 5 gives the name and " Lv.5". A diy of 2 puts
    // its number in brackets between them.
    return join(item->name, diy > 0 ? join("(", numToChineseNum(diy), ")") : "", " Lv.", level);
}

Colour itemColour(Int64 itemId) {
    auto* item = row<DaoJbiaoCfg>(itemId);
    return item ? qualityColour(item->color) : WHITE;
}

}  // namespace ovri
