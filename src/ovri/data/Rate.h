#pragma once

namespace ovri {

/// Tables and messages give rates in 1/10000.
inline constexpr int FULL_RATE = 10000;

constexpr double rateToPercent(double rate) {
    return rate / 100;
}

}  // namespace ovri
