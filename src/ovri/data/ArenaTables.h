#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

inline constexpr Int64 ITEM_ARENA_SCORE = 20000013;

/// The arena's settings, in one row.
struct JJCTongYongCfg {
    Int32 id = 0;
    Int32 free = 0;    // attempts a day
    Int32 cost_1 = 0;  // gold for the first attempt that is bought in a day
    Int32 cost_2 = 0;  // and more for each one after it
    // The rest is the server's
    Int32 time = 0;  // of the cooldown
    IdAmounts win, lose;
    std::vector<std::array<Int32, 2>> gonggao_1;  // a streak, and the notice that tells of it
    Int32 gonggao_2 = 0;                          // the notice of a new first place
    TABLE("JJCTongYongCfg", id, free, cost_1, cost_2, time, win, lose, gonggao_1, gonggao_2)

    /// Of one more attempt, on a day that has had `total` of them.
    Int64 priceOfAttempt(Int32 total) const { return cost_1 + Int64{cost_2} * (total - free); }
};

/// The daily reward of a band of ranks.
struct JJCJiangLiCfg {
    Int32 id = 0;
    std::array<Int32, 2> rank{};  // the first and the last
    IdAmounts award;
    TABLE("JJCJiangLiCfg", id, rank, award)
};

/// An item that is sold for arena score.
struct JJCDuiHuanCfg {
    Int64 id = 0;
    int type = 0;  // the exchange's tab
    Int64 item_id = 0;
    Int64 integral = 0;  // the price
    TABLE("JJCDuiHuanCfg", id, type, item_id, integral)
};

/// What a streak of wins adds to each of them. Only servers read it.
struct JJClianshengCfg {
    Int32 id = 0;
    std::array<Int32, 2> win_num{};  // the shortest streak and the longest
    IdAmounts award;
    TABLE("JJClianshengCfg", id, win_num, award)
};

/// An instructor, with whom a server fills a young ladder.
struct JJCaidiannaoCfg {
    Int32 id = 0;
    Int64 monster_id = 0;
    String name;
    TABLE("JJCaidiannaoCfg", id, monster_id, name)
};

}  // namespace ovri
