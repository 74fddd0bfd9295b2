/*
 * Works out the prosperity level in effect and the price of winning lost prosperity back. The
 * price is added up band by band, each band charging its own rate for the points between the
 * previous bound and its own. All shares are counted in whole ten-thousandths and rounded up.
 */
#include "ovri/data/ProsperityTables.h"

#include <algorithm>
#include <cmath>

#include "ovri/data/RoleTables.h"

namespace ovri {

TABLE_KIND(FanRongDuHuifuCfg)

namespace {

constexpr Int64 WHOLE = 10'000;
constexpr Int64 MOST_POINTS = 0xffff'ffff;  // keeps the products below in range

/// Rounded up, in whole numbers: a double's last digit must not cost a gold piece.
Int64 shareOf(Int64 amount, Int64 tenThousandths) {
    return (amount * tenThousandths + WHOLE - 1) / WHOLE;
}

}  // namespace

int prosperityLevel(Int64 prosperity, int activated) {
    int reached = 0;
    for (const auto& step : rows<FanRongDuLvLCfg>()) {
        // Taking the maximum makes the order of the rows irrelevant.
        if (step.fanrongdu <= prosperity) reached = std::max(reached, step.id);
    }
    return std::min(reached, activated);
}

RecoveryCost recoveryCost(Int64 prosperity, Int64 most) {
    std::vector bands(rows<FanRongDuHuifuCfg>().begin(), rows<FanRongDuHuifuCfg>().end());
    std::ranges::sort(bands, {}, &FanRongDuHuifuCfg::id);

    RecoveryCost cost{.target = std::max<Int64>(prosperity, 0)};
    for (const FanRongDuHuifuCfg& band : bands) {
        const Int64 bound = shareOf(std::clamp<Int64>(most, 0, MOST_POINTS), band.id);
        // With a maximum of 1000 and bands 3000 and 10000, prosperity 100 pays for 200 points and
        // stops at 300, out of ruins. Prosperity 400 skips the first band and pays for 600 points
        // at the second.
        if (bound <= cost.target) continue;
        const Int64 points = bound - std::exchange(cost.target, bound);
        cost.ore += shareOf(points, std::llround(band.jingkuang * WHOLE));
        cost.gold += shareOf(points, std::llround(band.jinbixiaohao * WHOLE));
        cost.inRuins = &band == &bands.front();
        if (cost.inRuins) break;
    }
    return cost;
}

}  // namespace ovri
