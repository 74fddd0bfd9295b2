/*
 * Fills the shared icon layout for one weapon part: title, attributes and power beside the cell,
 * then the description and the way to get it.
 */
#include "ovri/module/common/alerts/EquipTipsAlert.h"

#include "ovri/data/ItemTables.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/module/common/alerts/ItemTipsAlert.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"
#include "widgets/display.h"

namespace ovri {

EquipTipsAlert::EquipTipsAlert(const EquipTips& tips) {
    const auto [itemId, amount, diy, level] = tips;
    auto* item = row<DaoJbiaoCfg>(itemId);
    // Without a row layOut() is not called, so getBgSize() keeps its initial value.
    if (!item) return;
    const auto& parts = the<EquipManager>();
    // The title and the attribute text take the modification before the level, but getPower()
    // takes the level first.
    layOut({.icon = placed<ItemCell>({.item = {itemId, amount, diy, level}, .canClick = false, .showLeftTop = true}),
            .iconRoom = ItemCell::ITEM_SIZE,
            .lines = {{itemTitle(itemId, diy, level), itemColour(itemId)},
                      {parts.getEquipPropertyStr(itemId, diy, level), COLOR_1},
                      {getLang("equip_power", shortest(parts.getPower(itemId, level, diy))), COLOR_5}},
            .description = item->descStr,
            .note = whereToGet(itemId)});
}

}  // namespace ovri
