/*
 * Walks the task table from its first row to its last and checks that a player could do each task
 * with what the earlier ones made them build. Building tasks raise the levels kept in the fixture,
 * and those levels set the store capacity against which later costs are measured. The order of the
 * rows therefore matters.
 */
#include "ovri/data/BuildTables.h"
#include "ovri/data/ChapterTables.h"
#include "ovri/data/ProductionTables.h"
#include "ovri/data/ResearchTables.h"
#include "ovri/data/RoleTables.h"
#include "ovri/data/TaskTables.h"
#include "ovri/data/worldMap.h"
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

using namespace GameDef;

/// A base with one building of each type, none higher than the main line has asked for so far.
class ModestBase : public EngineTest {
protected:
    /// Each work up to that level fits into the stores of the moment.
    void raise(Int64 type, Int64 wanted) {
        // A type not met before starts at level 0. From 1 to a wanted 3, levels 2 and 3 are
        // checked in turn; a level already reached needs nothing.
        while (levels[type] < wanted) {
            const auto* work = buildLevel(type, levels[type] + 1);
            ASSERT_TRUE(work);
            EXPECT_LE(work->lv_zhihui, levels[BUILD_TYPE_CONTROL]);
            // Checked before the level rises, since a building cannot hold its own price in room
            // it has yet to add.
            expectPayable(*work);
            ++levels[type];
        }
    }

    void expectPayable(const Cost& cost) {
        EXPECT_LE(cost.iron, room(BUILD_TYPE_IRON));
        EXPECT_LE(cost.copper, room(BUILD_TYPE_COPPER));
        EXPECT_LE(cost.petroleum, room(BUILD_TYPE_OIL));
        EXPECT_LE(cost.gem, room(BUILD_TYPE_GEM));
        EXPECT_LE(cost.silicon, room(BUILD_TYPE_GUI));
    }

    void expectAttainable(const RenWuCfg& task) {
        switch (task.target_type) {
            case TaskGoal::BUILDING_LEVEL: return raise(task.target, task.target_value);
            case TaskGoal::ROLE_LEVEL: EXPECT_TRUE(row<ShengJiCfg>(task.target_value)); return;
            case TaskGoal::TECHNOLOGY_LEVEL: {
                const auto* technology = row<YJSjinengCfg>(task.target);
                ASSERT_TRUE(technology);
                EXPECT_LE(technology->lv_kaiqi, levels[BUILD_TYPE_RESEARCH]);
                // Only the first level of the technology has to be payable.
                return expectPayable(*row<YJSjinengxiaohaoCfg>(YJSjinengxiaohaoCfg::keyOf(task.target, 1)));
            }
            case TaskGoal::PRODUCE: {
                const UnitRecipe* recipe = productionRecipe(task.target);
                // Holds both ways: a target other than 0 needs a recipe, and 0 must have none.
                ASSERT_EQ(recipe != nullptr, task.target != 0);
                if (!recipe) return;  // any unit will do
                EXPECT_LE(recipe->lv_2, levels[row<JianZhuCfg>(factoryOf(recipe->type))->type]);
                return expectPayable(*recipe);
            }
            case TaskGoal::CAPTURE:
                EXPECT_TRUE(findMine(MIDDLE, static_cast<int>(task.target), INT32_MAX, MIDDLE % 1000));
                return;
            // A target of 0 names no row and passes.
            case RenWuCfg::YES_OR_NO: EXPECT_TRUE(task.target == 0 || row<ZhanYiCfg>(task.target)); return;
            default: EXPECT_GT(task.target_value, 0);
        }
    }

    std::map<Int64, Int64> levels{{BUILD_TYPE_CONTROL, 1}, {BUILD_TYPE_TANK_FACTORY, 1}};

private:
    static constexpr int MIDDLE = 350350;  // of the map

    Int64 room(Int64 mine) {
        Int64 sum = 0;
        // Capacity is the sum of three buildings at their present levels. The table needs a row
        // for each of them, even at level 0 for a mine not built yet.
        for (const Int64 type : {Int64{BUILD_TYPE_CONTROL}, Int64{BUILD_TYPE_STOREHOUSE}, mine})
            sum += buildLevel(type, levels[type])->capacity;
        return sum;
    }
};

TEST_F(ModestBase, CanDoEveryTaskAndPayEveryWorkFromItsFullStores) {
    for (const RenWuCfg& task : rows<RenWuCfg>()) {
        SCOPED_TRACE(task.name);
        expectAttainable(task);
    }
    // Shows that the tasks really drove the base upwards, so the checks above did not pass for
    // want of work.
    EXPECT_GT(levels[BUILD_TYPE_CONTROL], 50);
}

}  // namespace
}  // namespace ovri
