#include "ovri/module/diyModule/DiyGoodsCell.h"

#include "ovri/manager/BagManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/common/language.h"
#include "ovri/module/diyModule/DiyGoodsData.h"
#include "ovri/module/screens.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {

DiyGoodsCell::DiyGoodsCell()
    : ListRow({.button = blueKey("make", getLang("diy_btn_makeGoods"), [this] { order(); }),
               .height = 116,
               .tapped = [this] { order(); }}) {}

void DiyGoodsCell::show(const ZhiZGCgongnengCfg& recipe) {
    _itemId = recipe.Id;
    showItem(_itemId);
    setDetail(join(getLang("research_time", formatTime(getRealNeedTime(recipe.time, Work::Production))), "\n",
                   getLang("diy_itemsAmount_text", the<BagManager>().getBaseItemAmount(_itemId))));
}

void DiyGoodsCell::order() const {
    open("DiyGoodsMod", DiyGoodsData{_itemId});
}

}  // namespace ovri
