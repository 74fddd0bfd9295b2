#pragma once

#include "ovri/core/PendingRequest.h"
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

    /// Checks neither gold nor count. An order waits for the answer to the last, so that a double tap pays once.
    void reqBuyItems(Int64 itemId, Int64 count, Use autoUse = Use::Later);
    /// The item of the last order, which the reply does not name.
    Int64 lastOrdered() const { return _lastOrdered; }

private:
    PendingRequest _purchase;
    Int64 _lastOrdered = 0;
};

}  // namespace ovri
