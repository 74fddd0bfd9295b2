/*
 * Takes an offer through its checks, asks the player and sends the order. An unknown shop row ends
 * it silently, an exchange for the same carrier with a message, and a lack of items with a hint on
 * how to get them. The request itself goes out only from the alert's callback.
 */
#include "ovri/module/shipModule/shipPurchase.h"

#include "ovri/manager/BagManager.h"
#include "ovri/manager/HelperManager.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/language.h"
#include "ovri/util/Colours.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

/// If not, the player is told how to get the first thing that he lacks.
bool afford(const IdAmounts& price) {
    // Stops at the first shortage, so the player gets one hint even if several items are lacking.
    for (const auto [itemId, count] : price) {
        if (the<BagManager>().getBaseItemAmount(itemId) >= count) continue;
        doNotEnoughItem(itemId);
        return false;
    }
    return true;
}

String priceText(const IdAmounts& price) {
    String text;
    for (const auto [itemId, count] : price) {
        auto* item = the<BagManager>().getItemConfig(itemId);
        // An item without a table row is left out, and the separator is added only once there is
        // text before it.
        if (!item) continue;
        if (!text.empty()) text += getLang("common_10034");
        text += join(getQualityRGB(item->color), item->name, " x", shortNumber(static_cast<double>(count)));
    }
    return text;
}

String colouredName(Int64 shipId) {
    auto* type = row<HangMuCfg>(shipId);
    return type ? getQualityRGB(type->color) + the<ShipManager>().getShipName(*type) : "";
}

}  // namespace

void offerPurchase(const ShipOffer& offer) {
    auto* good = the<ShipManager>().getShipShopCfgById(offer.shipId);
    if (!good) return;
    // An exchange whose berth holds no carrier leaves this null and goes on as a plain purchase.
    const ShipData* old = offer.isExchange() ? the<ShipManager>().getShipDataByIndex(offer.index) : nullptr;
    if (old && old->id == offer.shipId) return showKey("ship_change_fail");
    if (!afford(good->cost_item)) return;

    const String name = colouredName(offer.shipId);
    const auto kind = old ? ShipManager::Purchase::Change : ShipManager::Purchase::Buy;
    showAlert({.type = old ? "ShipChangeBottom:onChangeClick" : "ShipShopCell:onBuyClick",
               .text = old ? getLang("ship_change_alert", colouredName(old->id), name)
                           : getLang("ship_buy_alert", priceText(good->cost_item), name),
               .today = true},
              [offer, kind, price = good->cost_item] {
                  // The bag may have changed while the question was open, so the price is checked
                  // again. The offer and the price are captured by value because this runs after
                  // offerPurchase() has returned.
                  if (afford(price)) the<ShipManager>().reqBuyShip(offer.index, offer.shipId, kind);
              });
}

}  // namespace ovri
