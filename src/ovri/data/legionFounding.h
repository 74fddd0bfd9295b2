/*
 * Gives the price of founding a legion, either in gold or in four resources at the same amount
 * each.
 */
#pragma once

#include "ovri/data/GameDef.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

constexpr int LONGEST_LEGION_NAME = 6;  // characters

enum FoundingCost { PAY_RESOURCES = 1, PAY_GOLD };

inline IdAmounts foundingPrice(Int64 costType) {
    using namespace GameDef;
    constexpr Int64 GOLD = 50, EACH = 100'000;
    // Any other cost type, even an unknown one, is charged in resources.
    if (costType == PAY_GOLD) return {{ITEM_GOLD, GOLD}};
    return {{ITEM_GEM, EACH}, {ITEM_IRON, EACH}, {ITEM_PETROLEUM, EACH}, {ITEM_COPPER, EACH}};
}

}  // namespace ovri
