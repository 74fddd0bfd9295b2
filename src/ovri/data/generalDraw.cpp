/*
 * Looks up the prices of draws and of pool resets by row number. Only resets depend on the VIP
 * level.
 */
#include "ovri/data/generalDraw.h"

#include <algorithm>

#include "ovri/data/GameDef.h"
#include "ovri/data/GeneralTables.h"

namespace ovri {
namespace {

constexpr Int64 PRICE_ROWS_A_TYPE = 100, GEM_PRICES = 5;

}  // namespace

DrawPrice drawPrice(DrawType type, Int64 gemDrawsToday) {
    const bool forGems = type == DrawType::Gems;
    // The coming draw counts from 1 and stops at the fifth price: after 2 gem draws today it is
    // row 103, after 9 it is row 105. The gold types have one row each, 200 and 300.
    const Int64 ordinal = forGems ? std::clamp<Int64>(gemDrawsToday + 1, 1, GEM_PRICES) : 0;
    const auto* price = row<JunguanCJ_xhCfg>(static_cast<Int64>(type) * PRICE_ROWS_A_TYPE + ordinal);
    return {forGems ? GameDef::ITEM_GEM : GameDef::ITEM_GOLD, price ? price->xiaohao_sz : 0};
}

int poolResetsGranted(int vipLevel) {
    return static_cast<int>(std::ranges::count_if(
        rows<JunguanCJ_czCfg>(), [vipLevel](const JunguanCJ_czCfg& reset) { return reset.vip <= vipLevel; }));
}

std::optional<Int64> poolResetPrice(int resetsToday, int vipLevel) {
    const auto* reset = row<JunguanCJ_czCfg>(resetsToday + 1);
    // Rows count resets from 1, so after 2 resets the next is row 3. It needs both that row and a
    // VIP level that grants a third reset.
    if (!reset || resetsToday >= poolResetsGranted(vipLevel)) return std::nullopt;
    return reset->xiaohao;
}

}  // namespace ovri
