#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// A level of a tactic against the world boss.
struct BossZhanShuCfg {
    static constexpr Int64 keyOf(Int64 tactic, Int64 level) { return tactic * 10000 + level; }

    Int64 id = 0;
    Int32 style = 0;  // the tactic
    Int32 level = 0;
    String name, skilldes, icon;
    IdAmount rescost{};     // what an attempt at this level costs
    Int32 chenggong = 0;    // its chance, in 1/10000
    IdAmount topshuxing{};  // an attribute and what the level adds to it, in 1/10000
    TABLE("BossZhanShuCfg", id, style, level, name, skilldes, icon, rescost, chenggong, topshuxing)
};

/// What the places of the damage ranking win.
struct BossRankRewardCfg {
    Int32 id = 0;
    std::array<Int64, 2> rank{};  // the first and the last
    IdAmounts reward;
    TABLE("BossRankRewardCfg", id, rank, reward)
};

/// What a share of the boss's hit points wins, in 1/10000.
struct BloodRewardCfg {
    Int32 id = 0;
    std::array<Int64, 2> around{};
    IdAmounts reward;
    TABLE("BloodRewardCfg", id, around, reward)
};

/// How strong the boss comes back after each of its defeats.
struct BossShuXingCfg {
    Int32 id = 0;
    Int64 Allblood = 0;
    Int64 monster = 0;
    TABLE("BossShuXingCfg", id, Allblood, monster)
};

/// For destroying a part of the boss (1), and for the last blow (2).
struct DestroyRewardCfg {
    Int32 id = 0;
    IdAmounts reward;
    TABLE("DestroyRewardCfg", id, reward)
};

}  // namespace ovri
