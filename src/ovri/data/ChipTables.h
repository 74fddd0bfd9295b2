#pragma once

#include "engine/tables.h"
#include "ovri/data/Cost.h"

namespace ovri {

/// When a category of chips can be used.
struct XinPianKaiQiCfg {
    Int32 id = 0;
    Int32 zhangjie = 0;  // the chapter to pass first; 0 for none
    TABLE("XinPianKaiQiCfg", id, zhangjie)
};

/// A place in the commander's skill tree.
struct ZhuJueJiNengCfg {
    Int32 id = 0;
    Int64 skill_id = 0;
    IdAmounts skill_cost;  // the skills that it needs, and their levels
    TABLE("ZhuJueJiNengCfg", id, skill_id, skill_cost)
};

/// What it takes to bring a skill of the commander to a level.
struct ZhuJueJiNengshengjiCfg : Cost {
    Int64 key = 0;
    Int64 skill_id = 0;
    Int32 lv = 0;
    TABLE("ZhuJueJiNengshengjiCfg", key, skill_id, lv, lv_zhihuiguan, skill_cost, item_cost)

    static const ZhuJueJiNengshengjiCfg* of(Int64 skillId, int level) {
        return level < 1000 ? row<ZhuJueJiNengshengjiCfg>(skillId * 1000 + level) : nullptr;
    }
};

}  // namespace ovri
