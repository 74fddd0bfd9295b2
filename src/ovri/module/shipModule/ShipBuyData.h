#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "ShipBuyMod" is opened with.
struct ShipBuyData {
    static constexpr int FOR_EMPTY_BERTH = 1;

    int buyType = FOR_EMPTY_BERTH;
    int shipIndex = 0;  // the berth
    FIELDS(buyType, shipIndex)
};

}  // namespace ovri
