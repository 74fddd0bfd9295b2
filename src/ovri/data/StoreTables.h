#pragma once

#include "engine/tables.h"

namespace ovri {

/// An item that can be bought for gold.
struct ShopCfg {
    Int64 id = 0;   // of the item
    int type = 0;   // the shop's tab: 1 resources, 2 gains, 3 growth, 4 special; 0 is sold by other screens only
    int paixu = 0;  // its place on the tab
    Int64 price = 0;
    Int64 max_number = 0;  // in one purchase
    int pay_type = 1;      // gold
    TABLE("ShopCfg", id, type, paixu, price, max_number, pay_type)
};

}  // namespace ovri
