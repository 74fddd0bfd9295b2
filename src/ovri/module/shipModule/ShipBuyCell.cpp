#include "ovri/module/shipModule/ShipBuyCell.h"

#include "ovri/manager/ShipManager.h"
#include "ovri/module/screens.h"
#include "ovri/util/Colours.h"

namespace ovri {
namespace {

constexpr double ROW_HEIGHT = 136, LEFT = 236, ROOM = 230;

}  // namespace

ShipBuyCell::ShipBuyCell()
    : ListRow({.well = false,
               .button = blueKey("view", getLang("common_10003"), [this] { view(); }),
               .height = ROW_HEIGHT,
               .tapped = [this] { view(); }}) {
    _picture = put<ShipPicture>(
        *this, {.scale = 0.5, .x = LEFT / 2, .y = ROW_HEIGHT / 2, .width = LEFT - 12, .height = ROW_HEIGHT - 12});
    _name = put<Text>(*this, {.style = Text::NAME, .x = LEFT, .y = 86, .width = ROOM});
    _facts = put<Text>(*this, {.x = LEFT, .y = 52, .width = ROOM});
    _badge = put<Badge>(*this, {.autoHide = true, .x = button().x() + 64, .y = button().y() + 34, .z = 2});
}

void ShipBuyCell::show(const ShipOffer& offer, bool isBetter) {
    _offer = offer;
    auto* type = the<ShipManager>().getShipCfgById(offer.shipId);
    if (!type) return;
    _picture->show(*type);
    _name->setText(the<ShipManager>().getShipName(*type), qualityColour(type->color));
    _facts->setText(getLang("ship_upgrade_limit", type->gaijin_max));
    _badge->updateNum(isBetter ? 1 : 0);
}

void ShipBuyCell::view() const {
    open("ShipBuyDetailMod", _offer);
}

}  // namespace ovri
