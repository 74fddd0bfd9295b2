/*
 * Shows one recipe in a list row and opens the order dialog for it. The key and the row itself
 * both lead to order(), which reads the item id at the tap, so a row refilled by show() orders
 * what it now shows.
 */
#include "ovri/module/diyModule/DiyGoodsCell.h"

#include "ovri/manager/BagManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/diyModule/DiyGoodsData.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"

namespace ovri {

DiyGoodsCell::DiyGoodsCell()
    : ListRow({.button = blueKey("make", getLang("diy_btn_makeGoods"), [this] { order(); }),
               .height = 116,
               .tapped = [this] { order(); }}),
      _time(putUnder<WorkTime>()) {}

void DiyGoodsCell::show(const ZhiZGCgongnengCfg& recipe) {
    _itemId = recipe.Id;
    showItem(_itemId);
    setDetail(getLang("diy_itemsAmount_text", the<BagManager>().getBaseItemAmount(_itemId)));
    // The time goes through getRealNeedTime() as production work instead of being shown straight
    // from the recipe.
    _time->show(getRealNeedTime(recipe.time, Work::Production));
}

void DiyGoodsCell::order() const {
    open("DiyGoodsMod", DiyGoodsData{_itemId});
}

}  // namespace ovri
