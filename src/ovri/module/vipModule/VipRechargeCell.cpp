/*
 * Shows an offer as two amounts of gold, a price on the button and an optional badge. The
 * constructor lays out the empty parts, and updateDatas() fills them and keeps the offer. The
 * button and the row itself lead to the same handler, which passes the kept offer to VipManager,
 * so the cell must be filled before it can sell anything meaningful.
 */
#include "ovri/module/vipModule/VipRechargeCell.h"

#include "ovri/manager/VipManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "widgets/onTap.h"

namespace ovri {

VipRechargeCell::VipRechargeCell(double height)
    : ListRow({.name = "offer",
               .well = false,
               .button =
                   UIPushButton::Options{
                       .name = "buy", .text = "", .skin = BUTTON_YELLOW, .click = [this] { onClickBtnBuy(); }},
               .height = height}),
      _award(putAmount("#common/vip_chong.png", 80)),
      _gift(putAmount("#common/vip_song.png", 290)),
      _badge(put<Picture>(*this, {.fromTop = 0, .anchor = TOP_LEFT})) {
    onTap(*this, {.press = Press::Shrink}, [this] { onClickBtnBuy(); });
}

// Runs within the initialiser list, where the ListRow base already has its height. For x = 80 the
// amount is centred at 145 and the coin at 204.
Ref<Text> VipRechargeCell::putAmount(const char* mark, double x) {
    const double y = height() / 2;
    put<Picture>(*this, {.file = mark, .x = x, .y = y});
    put<Picture>(*this, {.file = "#common/gold.png", .x = x + 124, .y = y});
    return put<Text>(*this,
                     {.style = Text::GOLD, .size = 28, .align = Align::Centre, .x = x + 65, .y = y, .width = 80});
}

void VipRechargeCell::updateDatas(const ChongZhiCfg& offer) {
    using enum ChongZhiCfg::Badge;
    _offer = offer;
    // A negative award is shown as 0.
    _award->setText(join(std::max<Int64>(offer.award, 0)));
    _gift->setText(join(offer.gift));
    setButton(BUTTON_YELLOW, getLang("vipRecharge_money", offer.cost));
    // Set for every offer, so a cell filled anew does not keep the badge of the one before.
    _badge->setVisible(offer.type == HotSale || offer.type == CostEffective);
    _badge->setPicture(offer.type == HotSale ? "#common/vip_hotSale.png" : "#common/vip_costEffective.png");
}

void VipRechargeCell::onClickBtnBuy() const {
    the<VipManager>().recharge(_offer);
}

}  // namespace ovri
