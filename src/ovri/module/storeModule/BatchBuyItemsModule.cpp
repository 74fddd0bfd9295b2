/*
 * Lets the player pick an amount of one good and confirm its price. doLoad looks the good up and
 * builds the window, and the picker then calls showCount on each change to renew the amount and
 * the sums. The button checks the gold, asks for confirmation and sends the purchase.
 */
#include "ovri/module/storeModule/BatchBuyItemsModule.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/manager/StoreManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/screens.h"
#include "ovri/module/storeModule/BatchBuyData.h"
#include "ovri/module/storeModule/BuyItemCell.h"
#include "ovri/module/storeModule/gold.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

void BatchBuyItemsModule::registerAll() {
    addEvent<PlayerAttrNotify>([this] { showCount(); });  // who lacked gold comes back with more
}

void BatchBuyItemsModule::doLoad(const LoadData& data) {
    const auto* wanted = data.as<BatchBuyData>();
    const auto* good = wanted ? the<StoreManager>().getShopConfig(wanted->id) : nullptr;
    // Data of another type and a good that the shop does not list both end here, before anything
    // is built.
    if (!good) return close();
    _id = good->id;
    _price = good->price;

    Column& column = popup({.title = getLang("store_itemPiLiang_buyTitle")}).column();
    put<BuyItemCell>(column, {.itemId = _id, .width = column.width()});
    _amountLabel = put<Text>(column, {.style = Text::NAME, .align = Align::Centre});
    _picker = put<AmountPicker>(column, {.max = good->max_number, .changed = [this] { showCount(); }});
    const auto sums = put<ButtonRow>(column, {.width = column.width()});
    put<Price>(sums, {.amount = _price, .key = "store_buyOne_price", .warns = false});
    _buyAllLabel = put<Price>(sums, {.key = "store_buyAll_price"});
    _ownLabel = put<Price>(sums, {.key = "store_own", .warns = false});
    // The first call has to wait until the picker and both labels exist, since it uses all three.
    showCount();
    put<UIPushButton>(column, goldKey("sure", getLang("store_sureBtn"), [this] { onClickBtnUpgrade(); }));
}

void BatchBuyItemsModule::showCount() {
    _amountLabel->setText(getLang("bag_itemsAmount_text", _picker->count()));
    _buyAllLabel->show(total());
    _ownLabel->show(the<RoleManager>().getJinBi());
}

void BatchBuyItemsModule::onClickBtnUpgrade() const {
    // If the gold falls short, affordGold has already opened its prompt.
    if (!affordGold(total())) return;
    showAlert({.type = "BatchBuyItemsModule.DoBuy", .text = getLang("store_tips", total()), .today = true},
              [id = _id, count = _picker->count()] {
                  if (the<StoreManager>().reqBuyItems(id, count)) ovri::close("BatchBuyItemsMod");
              });
}

SCREEN(BatchBuyItemsModule)

}  // namespace ovri
