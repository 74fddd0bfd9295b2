/*
 * Builds one row of the sale from a table entry, which the cell keeps as its own copy. The button
 * stays gray until setBought() brings a real count, and a tap asks for confirmation before the
 * request goes out with the good's id.
 */
#include "ovri/module/activityModule/LimitBuyCell.h"

#include "ovri/data/GameDef.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/module/activityModule/SalePrice.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"

namespace ovri {
namespace {

constexpr double ICON_RISE = 13;

}  // namespace

LimitBuyCell::LimitBuyCell(const Act_12004Cfg& good, double width)
    : ListRow({.button = goldKey("buy", getLang("common_10011"), [this] { onClickCollect(); }), .width = width}),
      _good(good) {
    putIcon<ItemCell>({.item = {itemId()}, .isNum = false, .y = ICON_RISE});
    _count = putIcon<Text>({.style = {18, WHITE}, .align = Align::Centre, .y = 16 - HEIGHT / 2, .width = 100});
    setTitle(itemTitle(itemId()), itemColour(itemId()));
    // The text shows what is taken off: a saleoff of 70 reads "30%优惠".
    setDetail(join(100 - good.saleoff, "%优惠"), Text::GOLD.colour);
    putUnder<SalePrice>({.price = good.price, .paid = good.paid()});
    setBought(0);
    // setBought(0) writes the count but also opens the button when purnum is above 0, so this gray
    // has to come after it.
    button().setGray(true);
}

void LimitBuyCell::setBought(Int64 count) {
    _count->setText(join(count, "/", _good.purnum));
    button().setGray(count >= _good.purnum);
}

void LimitBuyCell::onClickCollect() const {
    const auto* item = the<BagManager>().getItemConfig(itemId());
    showAlert(
        {.type = "LimitBuyCell:onClickCollect", .text = getLang("activity_1030", _good.paid(), item ? item->name : "")},
        [row = static_cast<UInt32>(_good.id)] {
            the<ActivityManager>().reqActRewardDrawReq(GameDef::YYHD_LIMIT_BUY_ID, row);
        });
}

}  // namespace ovri
