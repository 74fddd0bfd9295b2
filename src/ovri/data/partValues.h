#pragma once

#include <vector>

#include "engine/types.h"

namespace ovri {

/// One of the attributes that a weapon part has.
struct PartValue {
    std::string_view key;
    double base = 0;  // in percent or in points
    double real = 0;  // at the part's levels
    double power = 0;
};

/// To two decimals, as printf rounds.
double roundedPartValue(double value);
/// Of a base value in 1/10000, or in points.
double realPartValue(int level, int diy, double value, int quality, bool isPer);

// An id that is no part has no values, and a level past the end of its table counts as the last.

std::vector<PartValue> partValues(Int64 itemId, int diy, int level);
double partPower(Int64 itemId, int diy, int level);

}  // namespace ovri
