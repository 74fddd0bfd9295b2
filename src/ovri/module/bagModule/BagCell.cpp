/*
 * Fills one row of the bag's list and fits its button to the use that the item's config names. The
 * button's handler reads _stack at the tap, so after another show() it acts on the new stack.
 */
#include "ovri/module/bagModule/BagCell.h"

#include "ovri/manager/BagManager.h"

namespace ovri {
namespace {

constexpr const char* USE_BUTTON = "firstUstBtn";  // the tutorial points at the highest of this name

}  // namespace

BagCell::BagCell()
    : ListRow({.button =
                   goldKey(USE_BUTTON, getLang("bag_btn_useItem"), [this] { the<BagManager>().toUseItem(_stack); })}) {}

void BagCell::show(const ItemData& stack) {
    using enum DaoJbiaoCfg::Use;
    _stack = stack;
    tag = stack.itemId;
    showItem(stack.itemId, stack.count);
    setNote(getLang("bag_itemsAmount_text", stack.count));

    const auto* item = the<BagManager>().getItemConfig(stack.itemId);
    // An item without a config counts as Never, which hides the button.
    const auto use = item ? item->use : Never;
    const bool usedHere = use == InPlace || use == Special;
    button().setVisible(use != Never);
    // InPlace and Special give a yellow key that uses the item; other uses give a blue one that
    // leads elsewhere.
    setButton(usedHere ? BUTTON_YELLOW : BUTTON_BLUE, getLang(usedHere ? "bag_btn_useItem" : "bag_btn_goto"));
}

}  // namespace ovri
