#include "ovri/module/shipModule/ShipBuyDetailModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/module/shipModule/shipPurchase.h"
#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

void ShipBuyDetailModule::registerAll() {
    // What the player lacks may be bought meanwhile.
    addEvents<PlayerAttrNotify, BagChangeNotify>(*this, [this] { _fleet->showPrice(_offer.shipId); });
}

void ShipBuyDetailModule::initUI() {
    constexpr double RIM = 5, LOWER_SHARE = 0.48, LEAST_LOWER = 540;
    const double lower = std::max(LEAST_LOWER, std::round(body().height() * LOWER_SHARE)), above = lower + 2 * RIM;
    _fleet = put<ShipBuyFleetUI>(body(), {.x = RIM, .y = RIM, .width = Section::WIDTH, .height = lower, .buy = [this] {
                                              offerPurchase(_offer);
                                          }});
    _detail = put<ShipDetailUI>(
        body(), {.x = RIM, .y = above, .width = Section::WIDTH, .height = body().height() - above - RIM});
}

void ShipBuyDetailModule::doLoad(const LoadData& data) {
    const auto* offer = data.as<ShipOffer>();
    auto* type = offer ? row<HangMuCfg>(offer->shipId) : nullptr;
    if (!type) return close();
    _offer = *offer;
    setTitle(getLang(_offer.isExchange() ? "ship_change_title" : "ship_buy_title"));
    _fleet->setKeyText(getLang(_offer.isExchange() ? "ship_change" : "ship_buy"));
    const ShipData preview{.id = static_cast<UInt32>(type->id),
                           .level = static_cast<UInt16>(type->gaijin_max),
                           .weaponList = type->bianduijineng};
    _detail->updateData(preview);
    _fleet->updateData(preview);
}

SCREEN(ShipBuyDetailModule)

}  // namespace ovri
