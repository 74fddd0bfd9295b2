/*
 * Draws one offer as an icon with a selection frame and a VIP lock above it, and reports a tap by
 * the offer's index. The parts are built once and show() sets them anew, so a cell can be given
 * another offer.
 */
#include "ovri/module/bagModule/ChooseItemCell.h"

#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/layout/kit.h"
#include "widgets/onTap.h"

namespace ovri {

ChooseItemCell::ChooseItemCell(Handler<int> tapped)
    : Node({.name = "offer", .width = SIZE.width, .height = SIZE.height}) {
    constexpr double X = SIZE.width / 2, Y = SIZE.height / 2;
    _icon = put<ItemCell>(*this, {.canClick = false, .x = X, .y = Y});
    _frame = put<Picture>(*this, {.file = "image/common/install_select.png", .x = X, .y = Y});
    // Fits the frame to the cell: a picture 125 wide would be scaled by 0.8.
    _frame->setScale(SIZE.width / _frame->width());
    _lock = put<Node>(*this, {});
    put<Picture>(_lock,
                 {.file = "#common/input_bg.png", .stretch = true, .x = X, .y = Y + 27, .width = 72, .height = 24});
    put<Picture>(_lock, {.file = "image/armory/lock2.png", .scale = 0.7, .x = X, .y = Y - 2});
    _vipLevel = put<Label>(_lock, {.size = 18, .colour = Text::GOLD.colour, .x = X, .y = Y + 27});
    // _index is read at the tap, so a refilled cell reports its present offer.
    onTap(*this, [this, tapped] { tapped(_index); });
}

void ChooseItemCell::show(const Offer& offer, bool chosen) {
    _index = offer.index;
    _icon->clear();
    _icon->setItemDatas(offer.item.itemId, offer.item.amount);
    _frame->setVisible(chosen);

    // An offer for level 4 is locked at level 3 and open at 4.
    const bool locked = the<RoleManager>().getVipLevel() < offer.vipLevel;
    _lock->setVisible(locked);
    _vipLevel->setText(getLang("common_Vip_level", offer.vipLevel));
}

}  // namespace ovri
