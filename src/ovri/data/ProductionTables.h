#pragma once

#include "engine/tables.h"
#include "ovri/data/Cost.h"

namespace ovri {

inline constexpr Int32 BUILDING_REFIT = 104;
inline constexpr int UNIT_CATEGORIES = 4;

/// The slot of the factory that makes a category of units; 0 for any other number.
Int32 factoryOf(int category);
/// 0 for a slot that is no factory.
int categoryOf(Int64 factory);

/// What it takes to get one unit of a type: by production, by refit or from prisoners.
struct UnitRecipe : Cost {
    Int64 id = 0;  // the unit that comes of it
    Int32 index = 0;
    Int32 type = 0;  // its category
    Int32 lv_1 = 0;  // role level
    Int32 lv_2 = 0;  // level of the category's factory, also for a refit
    Int32 time = 0;  // seconds, before bonuses

    Int64 tableKey() const { return id; }
    FIELDS(id, index, type, lv_1, lv_2, time, weapon_cost, gem, iron, petroleum, copper, silicon, gold)
};

struct BGCshengchanCfg : UnitRecipe {
    static constexpr std::string_view TABLE_NAME = "BGCshengchanCfg";
};
struct TZBshengchanCfg : UnitRecipe {
    static constexpr std::string_view TABLE_NAME = "TZBshengchanCfg";
};
struct ZSJshengchanCfg : UnitRecipe {
    static constexpr std::string_view TABLE_NAME = "ZSJshengchanCfg";
};
struct DDGCshengchanCfg : UnitRecipe {
    static constexpr std::string_view TABLE_NAME = "DDGCshengchanCfg";
};
/// A refit. The first of its `weapon_cost` is the unit that it starts from.
struct GZGCshengchanCfg : UnitRecipe {
    static constexpr std::string_view TABLE_NAME = "GZGCshengchanCfg";
};

/// Winning over one prisoner.
struct ZHYquanhuaCfg : UnitRecipe {
    Int32 gc_leixing = 0;  // the factory whose level counts
    TABLE("ZHYquanhuaCfg", id, index, gc_leixing, lv_1, lv_2, time, weapon_cost, gem, iron, petroleum, copper, silicon,
          gold)
};

/// In the order of their `index`.
using UnitRecipes = std::vector<const UnitRecipe*>;
UnitRecipes productionRecipes(int category);
/// Of all categories unless one is given.
UnitRecipes refitRecipes(std::optional<int> category = {});
const UnitRecipe* productionRecipe(Int64 unitId);

/// How many units one order may hold, from a role level on.
struct BGCteshuCfg {
    Int32 lvl = 0;
    Int32 max = 0;
    TABLE("BGCteshuCfg", lvl, max)
};

int batchLimit(int roleLevel);

/// The price of repairing one injured unit, in gold or in gems.
struct XiuLiCfg {
    Int64 id = 0;
    double jinbi = 0;
    double baoshi = 0;
    TABLE("XiuLiCfg", id, jinbi, baoshi)
};

/// From a factory level on: the quality of the units whose loss stops a sweep.
struct SaoDangCfg {
    Int32 id = 0;
    Int32 wuqipinzhi = 0;
    TABLE("SaoDangCfg", id, wuqipinzhi)
};

/// The level from which the prison offers a way of dealing with prisoners.
struct ZFYkaiqiCfg {
    enum Action { KILL = 1, RELEASE, CAPITULATE };

    Int32 id = 0;  // an Action
    Int32 lvl = 0;
    TABLE("ZFYkaiqiCfg", id, lvl)
};

/// The share of the lost units that die, in 1/10000, by the kind of fight.
struct SunBingLvCfg {
    Int32 id = 0;
    Int32 sunbinglv = 0;
    TABLE("SunBingLvCfg", id, sunbinglv)
};

}  // namespace ovri
