/*
 * Lists a good with its price. Button and row both call buy, which passes on the id kept by the
 * last show.
 */
#include "ovri/module/storeModule/StoreCell.h"

#include "ovri/module/screens.h"
#include "ovri/module/storeModule/BatchBuyData.h"

namespace ovri {

StoreCell::StoreCell()
    : ListRow({.button = blueKey("buy", getLang("store_buyBtn"), [this] { buy(); }), .tapped = [this] { buy(); }}) {}

void StoreCell::show(const ShopCfg& good) {
    _id = good.id;
    showItem(good.id);
    _price->show(good.price);
}

void StoreCell::buy() const {
    open("BatchBuyItemsMod", BatchBuyData{_id});
}

}  // namespace ovri
