/*
 * Lets the player pick an amount of one stack and sends the request to use it. The window stays
 * open until an answer reports result 1, so a failed use leaves the choice on the screen.
 */
#include "ovri/module/bagModule/BatchUsrItemsModule.h"

#include "ovri/manager/BagManager.h"
#include "ovri/module/bagModule/useKey.h"

namespace ovri {

void BatchUsrItemsModule::registerAll() {
    addEvent<BagUseItemRsp>([this](BagUseItemRsp& reply) {
        if (reply.result == 1) close();
    });
}

void BatchUsrItemsModule::doLoad(const LoadData& data) {
    const auto* stack = data.as<ItemData>();
    if (!stack) return close();
    _stack = *stack;

    Column& column = popup({.title = getLang("bag_itemPiLiang_useTitle")}).column();
    put<ListRow>(column, {.width = column.width(), .height = 130})->showItem(_stack.itemId, _stack.count);
    _amountLabel = put<Text>(column, {.style = Text::NAME, .align = Align::Centre});
    _picker =
        put<AmountPicker>(column, {.max = _stack.count, .count = _stack.count, .changed = [this] { showCount(); }});
    // The first text is set by hand, after _picker is assigned, because showCount() reads the
    // amount from it.
    showCount();
    putUseKey(column, getLang("bag_btn_useItem"), [this] { use(); });
}

void BatchUsrItemsModule::showCount() {
    _amountLabel->setText(getLang("bag_itemsAmount_text", _picker->count()));
}

void BatchUsrItemsModule::use() {
    auto& bag = the<BagManager>();
    // The request names the stack by its position, so the copy taken at opening is checked against
    // the bag first.
    if (!bag.current(_stack)) return close();
    bag.reqUsingItems(BagManager::BASE_BAG, _stack.pos, _picker->count());
}

SCREEN(BatchUsrItemsModule)

}  // namespace ovri
