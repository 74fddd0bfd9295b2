#pragma once

#include "ovri/data/StoreTables.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

/// The shop: its goods and their purchase. Who buys listens to MallBuyItemRsp.
class StoreManager : public BaseManager {
public:
    enum class Use { Later, AtOnce };

    const ShopCfg* getShopConfig(Int64 itemId) const { return row<ShopCfg>(itemId); }
    /// The goods of tab 1 to 4, in the order in which they are shown; none for any other number.
    std::vector<ShopCfg> getShopItemsBySort(int tab) const;
    String getItemIconPath(Int64 itemId) const;

    /// Checks neither gold nor count. False if it has not gone out, see requestOnce().
    bool reqBuyItems(Int64 itemId, Int64 count, Use autoUse = Use::Later);
};

}  // namespace ovri
