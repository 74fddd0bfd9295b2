#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "ShipBuyMod" is opened with.
struct ShipBuyData {
    static constexpr int FOR_EMPTY_BERTH = 1, IN_EXCHANGE = 2;

    int buyType = FOR_EMPTY_BERTH;
    int shipIndex = 0;  // the berth
    int index = 1;      // the tab
    bool isExchange() const { return buyType == IN_EXCHANGE; }
    FIELDS(buyType, shipIndex, index)
};

/// What "ShipBuyDetailMod" is opened with.
struct ShipOffer {
    int index = 0;  // the berth
    int buyType = ShipBuyData::FOR_EMPTY_BERTH;
    Int64 shipId = 0;
    bool isExchange() const { return buyType == ShipBuyData::IN_EXCHANGE; }
    FIELDS(index, buyType, shipId)
};

}  // namespace ovri
