#pragma once

#include "engine/json.h"
#include "engine/tables.h"
#include "ovri/data/GiftTables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// The wheel of supplies: one row.
struct Act_12005Cfg {
    Int64 id = 0;
    Int64 onecost = 0, tencost = 0;     // gold for one and for ten draws
    std::vector<Chance> lotteryreward;  // in the order of the ring
    TABLE("Act_12005Cfg", id, onecost, tencost, lotteryreward)
};

/// Where the three reels may stop, one digit for each, and what it brings in each price tier. Only the server reads it.
struct Act_12012Cfg {
    Int64 id = 0;
    Int32 gailv_1 = 0, gailv_2 = 0, gailv_3 = 0;
    IdAmounts reward_1, reward_2, reward_3;
    TABLE("Act_12012Cfg", id, gailv_1, gailv_2, gailv_3, reward_1, reward_2, reward_3)
};

/// A combination that the reels reward.
struct Act_12012_QianCfg {
    enum Style { THREE_ALIKE = 1, TWO_ALIKE, SINGLE };

    Int64 id = 0;
    Int32 dangci = 0;  // the price tier
    Int32 style = 0;
    std::vector<Int64> zuhe;  // the symbols
    IdAmount reward{};
    TABLE("Act_12012_QianCfg", id, dangci, style, zuhe, reward)
};

/// The daily wheel. Each row has a list of another kind.
struct Act_12013Cfg {
    enum Row { PRIZES = 1, GIFT, RANKS };

    Int64 id = 0;
    RawJson reward;
    TABLE("Act_12013Cfg", id, reward)

    /// As IdAmounts for the gift, as entries {item, amount, number, weight} for the prizes, as {rank, goods} for the
    /// ranks.
    template <class List>
    static List listOf(Row row) {
        List list;
        if (const auto* found = ovri::row<Act_12013Cfg>(row)) readJson(found->reward.text, list);
        return list;
    }
    /// In the order of the ring.
    static std::vector<std::array<Int64, 4>> prizes() { return listOf<std::vector<std::array<Int64, 4>>>(PRIZES); }
    static IdAmounts gift() { return listOf<IdAmounts>(GIFT); }
    /// What the first ten win, from the best on. Only the server reads it.
    static std::vector<IdAmounts> ranks() {
        std::vector<IdAmounts> ranks;
        for (const auto& [rank, goods] : listOf<std::vector<std::array<RawJson, 2>>>(RANKS)) {
            readJson(goods.text, ranks.emplace_back());
        }
        return ranks;
    }
};

/// A group of fragments that an exploration may find, with columns for each price tier.
struct Act_12018Cfg {
    Int64 id = 0;
    Int64 iconid_1 = 0, iconid_2 = 0, iconid_3 = 0;  // stands for the group
    std::vector<Chance> iconshow_1, iconshow_2, iconshow_3;
    std::array<Int64, 2> wuzi_1{}, wuzi_2{}, wuzi_3{};  // the least and the most points that it brings
    TABLE("Act_12018Cfg", id, iconid_1, iconid_2, iconid_3, iconshow_1, iconshow_2, iconshow_3, wuzi_1, wuzi_2, wuzi_3)
};

/// What the places of the exploration's ranking win.
struct Act_12018_RankCfg {
    Int64 id = 0;
    std::array<Int64, 2> rank{};  // the first and the last
    IdAmounts reward;
    TABLE("Act_12018_RankCfg", id, rank, reward)
};

}  // namespace ovri
