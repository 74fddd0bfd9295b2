#include "ovri/module/shipModule/ShipBuyFleetUI.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/manager/ShipManager.h"

namespace ovri {
namespace {

constexpr double GAP = 4, PRICE_HEIGHT = 136, KEYS = Footer::HEIGHT;

}  // namespace

ShipBuyFleetUI::ShipBuyFleetUI(const Options& options) {
    setSize({options.width, options.height});
    const double foot = PRICE_HEIGHT + KEYS, middle = width() / 2;
    const double panel = (width() - GAP) / 2, right = width() - panel / 2, tall = height() - foot - GAP;
    _bars = put<ShipBars>(*this, {.title = getLang("ship_full_prop"),
                                  .fleetTitle = getLang("ship_fleet_prop"),
                                  .y = foot + GAP,
                                  .width = panel,
                                  .height = tall});
    put<Section>(*this, {.title = getLang("ship_formation"), .x = right, .fromTop = 0, .width = panel, .height = tall});
    _slots = put<ShipSlots>(*this, {.count = 6, .x = right, .fromTop = tall / 2 + 22});
    put<Section>(*this, {.x = middle, .y = foot, .width = width(), .height = foot});
    _condition = put<Text>(*this, {.style = Text::BAD, .size = 24, .align = Align::Centre, .x = middle, .y = foot / 2});
    _price = put<Node>(*this, {.x = middle, .y = foot - 58});
    _button = put<ButtonRow>(
        *this, {.buttons = {goldKey("buy", getLang("ship_buy"), options.buy)}, .x = middle, .y = KEYS / 2 + GAP});
}

void ShipBuyFleetUI::updateData(const ShipData& preview) {
    _bars->show(preview);
    _slots->show(preview.weaponList);
    showPrice(preview.id);
}

void ShipBuyFleetUI::showPrice(Int64 shipId) {
    _price->removeChildren();
    auto* good = the<ShipManager>().getShipShopCfgById(shipId);
    if (!good) return;
    const bool isAllowed = the<RoleManager>().getLevel() >= good->zhihui_lv;
    _condition->setText(isAllowed ? "" : getLang("ship_buy_condition", good->zhihui_lv));
    _button->setVisible(isAllowed);
    if (!isAllowed) return;
    constexpr double PITCH = 180;
    for (double x = -PITCH * static_cast<double>(std::ssize(good->cost_item) - 1) / 2;
         const auto [itemId, count] : good->cost_item) {
        put<OwnNeed>(_price, {.x = std::exchange(x, x + PITCH)})->show(itemId, count);
    }
}

}  // namespace ovri
