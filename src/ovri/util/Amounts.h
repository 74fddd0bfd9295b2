#pragma once

#include "engine/types.h"

// Arithmetic for amounts that a server has told: whatever they are, a result stops at the end of its range.

namespace ovri {

constexpr Int64 cappedSum(Int64 a, Int64 b) {
    Int64 sum = 0;
    if (!__builtin_add_overflow(a, b, &sum)) return sum;
    return b > 0 ? INT64_MAX : INT64_MIN;
}

constexpr Int64 cappedDifference(Int64 a, Int64 b) {
    Int64 difference = 0;
    if (!__builtin_sub_overflow(a, b, &difference)) return difference;
    return b < 0 ? INT64_MAX : INT64_MIN;
}

}  // namespace ovri
