#pragma once

#include "ovri/util/NumberFormat.h"

namespace ovri {

/// For a balance such as honour, which is cut short below 0 as well: "-1.5K".
inline String signedShortNumber(double number) {
    return number < 0 ? "-" + shortNumber(-number) : shortNumber(number);
}

}  // namespace ovri
