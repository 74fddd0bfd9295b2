/*
 * Draws a stored stack as a list row and opens its detail box on a tap or on the button. show
 * keeps a copy of the stack, which openDetail reads at the click.
 */
#include "ovri/module/equipModule/EquipStorageCell.h"

#include "ovri/data/ItemTables.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"

namespace ovri {

EquipStorageCell::EquipStorageCell()
    : ListRow({.button = blueKey("use", getLang("bag_btn_useItem"), [this] { openDetail(); }),
               .tapped = [this] { openDetail(); }}) {}

void EquipStorageCell::show(const ItemData& stack) {
    const auto* item = row<DaoJbiaoCfg>(stack.itemId);
    // An unknown id leaves the row and _stack as they were.
    if (!item) return;
    _stack = stack;
    _icon->setItemDatas(stack.itemId, stack.count, stack.diy, stack.level);
    _count->setText(getLang("bag_itemsAmount_text", stack.count));
    setTitle(itemTitle(stack.itemId, stack.diy, stack.level), itemColour(stack.itemId));
    const String values = the<EquipManager>().getEquipPropertyStr(stack.itemId, stack.diy, stack.level);
    setDetail(item->isWeaponPart() ? join(values, "\n", item->descStr) : item->descStr);
    button().setVisible(item->use != DaoJbiaoCfg::Use::Never);
}

void EquipStorageCell::openDetail() const {
    const auto* item = row<DaoJbiaoCfg>(_stack.itemId);
    // Tested here too, because a tap on the row gets here even when the button is hidden.
    // Materials have no detail box.
    if (item && item->type != DaoJbiaoCfg::MATERIALS) open("EquipDetailMod", _stack);
}

}  // namespace ovri
