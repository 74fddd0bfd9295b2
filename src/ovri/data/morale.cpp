/*
 * Picks the first row whose bili the morale reaches, so the rows must stand from the highest bili
 * to the lowest; the last one serves whatever is below.
 */
#include "ovri/data/morale.h"

#include <algorithm>

namespace ovri {

const ShiQiCfg* moraleBand(Int64 morale) {
    const auto bands = rows<ShiQiCfg>();
    const auto reached = std::ranges::find_if(bands, [morale](const ShiQiCfg& band) { return band.bili <= morale; });
    if (reached != bands.end()) return &*reached;
    return bands.empty() ? nullptr : &bands.back();
}

}  // namespace ovri
