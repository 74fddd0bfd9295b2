#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// What the war centre shows as the rewards of a war.
struct ZhanZhengCfg {
    Int32 id = 0;                            // 1 legion war, 2 city war, 3 pirates, 4 arena, 5 world boss
    std::vector<std::vector<Int64>> reward;  // one or two groups of item ids
    TABLE("ZhanZhengCfg", id, reward)
};

/// A level of a technology that a legion learns for its war.
struct ZhanZhengKeJiCfg {
    static constexpr int TECHNOLOGIES = 4, TOP_LEVEL = 10;

    // A key tells the technology and its level.
    static constexpr Int32 keyOf(int technology, int level) { return technology * 1000 + level; }
    static constexpr int technologyOf(Int32 key) { return key / 1000; }
    static constexpr int levelOf(Int32 key) { return key % 1000; }

    Int32 key = 0;
    Int32 id = 0;  // of the technology, from 1
    Int32 lvl = 0;
    String name, miaoshu, icon;
    Int32 cost = 0;                 // gold for this level
    Int32 chenggong = 0;            // the chance that it is learnt, in 1/10000
    Int32 shuzhi = 0;               // the bonus at this level, in 1/10000
    std::vector<Int32> shuxing_id;  // the attributes that it raises
    TABLE("ZhanZhengKeJiCfg", key, id, lvl, name, miaoshu, icon, cost, chenggong, shuzhi, shuxing_id)
};

/// What the members of a legion win in the legion war by its place.
struct JunTuanPaiMingJiangLiCfg {
    static constexpr Int64 WINNERS_CHEST = 24000058;

    Int32 id = 0;
    std::array<Int32, 2> mingci{};  // the first and the last place
    IdAmounts reward;
    TABLE("JunTuanPaiMingJiangLiCfg", id, mingci, reward)

    /// With the chest that comes on top for the winners.
    IdAmounts allRewards() const {
        IdAmounts all = reward;
        if (mingci[0] == 1) all.insert(all.begin(), {WINNERS_CHEST, 1});
        return all;
    }
};

/// What a player wins in the legion war by his place among those who have beaten the most.
struct ShaLuJiangLiCfg {
    Int32 id = 0;
    std::array<Int32, 2> mingci{};  // the first and the last place
    IdAmounts reward;
    TABLE("ShaLuJiangLiCfg", id, mingci, reward)
};

}  // namespace ovri
