/*
 * Tells a first tap from its quick repeats by a 0.3 second timer, which refused taps do not
 * extend.
 */
#include "ovri/module/common/firstTap.h"

namespace ovri {

bool isFirstTap(Owner& row) {
    constexpr const char* TAPPED = "tapped";
    constexpr double DOUBLE_TAP = 0.3;
    if (row.hasTimer(TAPPED)) return false;
    row.after(TAPPED, DOUBLE_TAP, [] {});
    return true;
}

}  // namespace ovri
