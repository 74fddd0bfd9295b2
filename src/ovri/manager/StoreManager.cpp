/*
 * Picks a tab's goods from the shop table and sends purchases to the server; the result of a
 * purchase comes back as MallBuyItemRsp and is not handled here.
 */
#include "ovri/manager/StoreManager.h"

#include "ovri/core/requestOnce.h"
#include "ovri/manager/BagManager.h"
#include "ovri/net/Proto/Research.h"

namespace ovri {

std::vector<ShopCfg> StoreManager::getShopItemsBySort(int tab) const {
    std::vector<ShopCfg> goods;
    for (const ShopCfg& good : rows<ShopCfg>()) {
        // Tab 0 gets nothing, even if the table has rows of type 0.
        if (good.type == tab && tab != 0) goods.push_back(good);
    }
    // Goods with equal paixu keep their table order, as the sort is stable.
    std::ranges::stable_sort(goods, {}, &ShopCfg::paixu);
    return goods;
}

String StoreManager::getItemIconPath(Int64 itemId) const {
    return the<BagManager>().getItemIconPath(itemId);
}

bool StoreManager::reqBuyItems(Int64 itemId, Int64 count, Use autoUse) {
    return requestOnce<MallBuyItemRsp>(MallBuyItemReq{.id = static_cast<decltype(MallBuyItemReq::id)>(itemId),
                                                      .count = static_cast<decltype(MallBuyItemReq::count)>(count),
                                                      .buyAndUse = autoUse == Use::AtOnce});
}

MANAGER(StoreManager)

}  // namespace ovri
