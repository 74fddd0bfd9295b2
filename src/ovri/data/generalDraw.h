#pragma once

#include <optional>

#include "engine/types.h"

// The prices and limits of the general draw.

namespace ovri {

enum class DrawType { Gems = 1, Gold = 2, FiveGold = 3 };

struct DrawPrice {
    Int64 currency = 0;  // an item id
    Int64 amount = 0;
};

/// A gem draw gets dearer with each one of the day, up to the fifth.
DrawPrice drawPrice(DrawType type, Int64 gemDrawsToday);
/// How often a day the pool may be filled anew at that VIP level.
int poolResetsGranted(int vipLevel);
/// The gold for the next reset. Nothing when today's are used up.
std::optional<Int64> poolResetPrice(int resetsToday, int vipLevel);

}  // namespace ovri
