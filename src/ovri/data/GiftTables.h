#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// An item id, a count and a weight.
using Chance = std::array<Int64, 3>;

/// What a day of the sign-in brings.
struct KaiFuLiBaoCfg {
    int day = 0;
    IdAmounts award;
    TABLE("KaiFuLiBaoCfg", day, award)
};

/// What stands on the three reels of the daily slot machine.
struct MeiRiDengLuCfg {
    Int64 id = 0;
    std::vector<Chance> award_1, award_2, award_3;
    TABLE("MeiRiDengLuCfg", id, award_1, award_2, award_3)
};

/// The boxes of supplies in a day.
inline constexpr Int32 SUPPLY_BOXES = 20;

/// A gift for staying online, in the order in which they come.
struct ZaiXianlibaoCfg {
    int id = 0;
    Int64 time = 0;  // minutes
    IdAmounts award;
    TABLE("ZaiXianlibaoCfg", id, time, award)
};

/// The gift for coming back the next day.
struct CiRilibaoCfg {
    int id = 0;
    IdAmounts award;
    TABLE("CiRilibaoCfg", id, award)
};

/// What a board of the treasure hunt holds at one tier.
struct TreasureTier {
    Int64 id = 0;
    Int64 xingyungbi = 0;               // coins for one hunt; only that of tier 0 counts
    std::vector<Int64> show;            // the items on display
    std::vector<Int64> award_chuanwen;  // the rare prizes
    // The server's own
    std::vector<Chance> show_item, award_item;

    Int64 tableKey() const { return id; }
    FIELDS(id, xingyungbi, show, award_chuanwen, show_item, award_item)
};

struct TanBaoputongCfg : TreasureTier {
    static constexpr std::string_view TABLE_NAME = "TanBaoputongCfg";
};
struct TanBaogaojiCfg : TreasureTier {
    static constexpr std::string_view TABLE_NAME = "TanBaogaojiCfg";
};

inline constexpr Int64 ITEM_TREASURE = 24000003;  // the coin that pays for a hunt

/// Of board 1, the ordinary one, or 2, the advanced one.
inline const TreasureTier* treasureTier(int board, Int64 tier) {
    if (board == 1) return row<TanBaoputongCfg>(tier);
    return board == 2 ? row<TanBaogaojiCfg>(tier) : nullptr;
}

}  // namespace ovri
