/*
 * Finds the recipes for units and the factories that make them. A category number chooses both the
 * factory slot and the production table, while refits of all categories share one table and are
 * filtered by type. An unknown category gives slot 0 and no production recipes.
 */
#include "ovri/data/ProductionTables.h"

#include "ovri/data/UnitTables.h"
#include "ovri/util/findBy.h"
#include "ovri/util/sortBy.h"

namespace ovri {

TABLE_KIND(BGCshengchanCfg)
TABLE_KIND(TZBshengchanCfg)
TABLE_KIND(ZSJshengchanCfg)
TABLE_KIND(DDGCshengchanCfg)
TABLE_KIND(GZGCshengchanCfg)
TABLE_KIND(ZHYquanhuaCfg)
TABLE_KIND(BGCteshuCfg)
TABLE_KIND(XiuLiCfg)
TABLE_KIND(SaoDangCfg)
TABLE_KIND(ZFYkaiqiCfg)
TABLE_KIND(SunBingLvCfg)

namespace {

// The position plus 1 is the category, and both lookups below rely on it: 117 stands at position
// 2, so it makes category 3.
constexpr Int32 FACTORY_SLOTS[UNIT_CATEGORIES] = {102, 103, 117, 118};

template <class Row>
UnitRecipes recipesOf(std::optional<int> category) {
    UnitRecipes recipes;
    for (const Row& recipe : rows<Row>()) {
        // Without a category every row passes. The list holds pointers to the rows, not copies.
        if (!category || recipe.type == category) recipes.push_back(&recipe);
    }
    sortBy(recipes, &UnitRecipe::index);
    return recipes;
}

}  // namespace

Int32 factoryOf(int category) {
    return category >= 1 && category <= UNIT_CATEGORIES ? FACTORY_SLOTS[category - 1] : 0;
}

int categoryOf(Int64 factory) {
    auto* slot = findBy(FACTORY_SLOTS, std::identity(), factory);
    return slot ? static_cast<int>(slot - FACTORY_SLOTS) + 1 : 0;
}

UnitRecipes productionRecipes(int category) {
    switch (category) {
        case WuQiCfg::TANK: return recipesOf<BGCshengchanCfg>(category);
        case WuQiCfg::SPECIAL_FORCES: return recipesOf<TZBshengchanCfg>(category);
        case WuQiCfg::HELICOPTER: return recipesOf<ZSJshengchanCfg>(category);
        case WuQiCfg::MISSILE_VEHICLE: return recipesOf<DDGCshengchanCfg>(category);
        default: return {};
    }
}

UnitRecipes refitRecipes(std::optional<int> category) {
    return recipesOf<GZGCshengchanCfg>(category);
}

const UnitRecipe* productionRecipe(Int64 unitId) {
    // The unit id does not tell its category here, so the tables are tried in turn and the first
    // hit wins.
    if (auto* tank = row<BGCshengchanCfg>(unitId)) return tank;
    if (auto* soldier = row<TZBshengchanCfg>(unitId)) return soldier;
    if (auto* helicopter = row<ZSJshengchanCfg>(unitId)) return helicopter;
    return row<DDGCshengchanCfg>(unitId);
}

int batchLimit(int roleLevel) {
    int limit = 0;
    for (const BGCteshuCfg& step : rows<BGCteshuCfg>()) {
        // The last matching row wins, not the largest, so the rows must come by rising lvl. With
        // steps at 1, 10 and 20, level 15 takes the one at 10; below the first step the limit is
        // 0.
        if (step.lvl <= roleLevel) limit = step.max;
    }
    return limit;
}

}  // namespace ovri
