#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/module/fightModule/FightResultUI.h"
#include "ovri/net/Proto/Weapon.h"
#include "tests/fight/FightTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;

constexpr int MAIN_STAGE = 1301, REPAIR_STAGE = 1401, EXPLORE_STAGE = 10001, LEGION_STAGE = 20001;

class Result : public FightTest {
protected:
    void SetUp() override {
        FightTest::SetUp();
        settle();
        close("GuideMod");  // its guides would come between
    }

    static Node& panel() { return *named("result").at(0); }

    int passesAfter(std::string_view key, int stageId) {
        int passes = 0;
        Owner stageNode;
        stageNode.addEvent(EventName::BATTLE_PASS.of(stageId), [&] { ++passes; });
        skipToResult(stageId);
        tap(key);
        if (isOpen("FightMod")) tap(key);
        wait(1);
        EXPECT_FALSE(isOpen("FightMod"));
        return passes;
    }
};

TEST_F(Result, OnlyAWonStageOfTheMainLineOrOfAnExplorationIsPassed) {
    EXPECT_EQ(passesAfter("close", MAIN_STAGE), 1);
    EXPECT_EQ(passesAfter("close", EXPLORE_STAGE), 1);
    EXPECT_EQ(passesAfter("close", LEGION_STAGE), 0);
    EXPECT_EQ(passesAfter("close", 424242), 0);
    push(WeaponInjuredNotify{{{TANK, 3}}});
    EXPECT_EQ(passesAfter("repair", REPAIR_STAGE), 1);
    record.result = 2;
    EXPECT_EQ(passesAfter("close", MAIN_STAGE), 0);
}

TEST_F(Result, RepairsAreOfferedAndExplainedOnlyWhereTheStageAllows) {
    std::vector<int> guides;
    ear().addEvent(EventName::ADD_GUIDE, [&](const GuideStart& guide) { guides.push_back(guide.id); });
    push(WeaponInjuredNotify{{{TANK, 3}}});
    record.fightUnit.front().amount = 10000;

    const struct {
        int stage;
        UInt32 lost;
        const char* line;
        std::vector<int> guides;
    } cases[] = {
        {0, 5000, "战斗损兵：50%", {}},
        {MAIN_STAGE, 5000, "战斗损兵：50%", {}},
        {LEGION_STAGE, 5000, "战斗损兵：0%", {}},
        {REPAIR_STAGE, 1000, "战斗损兵：10%", {300}},
        {REPAIR_STAGE, 1001, "战斗损兵：10.01%", {310}},
    };
    for (const auto& [stage, lost, line, expected] : cases) {
        SCOPED_TRACE(join(stage, line));
        record.atkerLoseUnit = {{TANK, lost}};
        skipToResult(stage);
        EXPECT_THAT(textsOf(panel()), Contains(line));
        EXPECT_EQ(sees("前往修理"), stage == REPAIR_STAGE);
        EXPECT_EQ(std::exchange(guides, {}), expected);
        tap("close");
    }
}

TEST_F(Result, ExperienceCountsUpThroughEveryLevelThatItReaches) {
    const auto needed = [](int level) { return row<ShengJiCfg>(level)->jingYanMax; };
    Int64 toTheTop = 0;
    for (int level = 1; level < GameDef::MaxLv; ++level) toTheTop += needed(level);

    const std::tuple<Int64, String, String> cases[] = {
        {7, "Lv.1", join("17/", needed(1))},
        {needed(1) - 10, "等级2", join("0/", needed(2))},
        {toTheTop, "等级80", join("10/", needed(80))},
        {-5, "Lv.1", join("10/", needed(1))},
    };
    for (const auto& [gain, level, bar] : cases) {
        record.fightReward = {.oldLvExp = {.level = 1, .exp = 10}, .addExp = gain};
        skipToResult();
        EXPECT_THAT(textsOf(panel()), IsSupersetOf({level, bar}));
        tap("close");
    }
}

TEST_F(Result, ADefeatShowsNeitherStarsNorRewardsButTheFirstTwoKnownWays) {
    record.result = 2;
    record.fightReward = {.star = 3, .itemList = {{GameDef::ITEM_IRON, 777}}};
    record.powerUpgradeList = {99, 3, 1, 2};
    skipToResult();
    wait(2);
    EXPECT_THAT(picturesNamed(panel(), "star_effect"), IsEmpty());
    EXPECT_THAT(textsOf(panel()), AllOf(IsSupersetOf({"科技", "统帅"}), Not(Contains(AnyOf("777", "芯片")))));
}

TEST_F(Result, TheLevelReachedInTheFightIsShownEvenIfTheResultIsClosedFirst) {
    the<FightManager>().setFighting(true);
    dispatchEvent(EventName::ROLE_LEVEL_CHANGE, 31);
    record.fightReward.star = 3;
    skipToResult();
    EXPECT_FALSE(isOpen("RoleLevelChangeMod"));
    tap("close");
    EXPECT_TRUE(waitUntil([] { return isOpen("RoleLevelChangeMod"); }, 3));
}

TEST_F(Result, WithACallbackTheCloseKeyDoesNothingElse) {
    int calls = 0;
    ear().addEvent(EventName::BATTLE_PASS.of(MAIN_STAGE), [] { ADD_FAILURE() << "passed"; });
    watch();
    put<FightResultUI>(
        layer(LAYER::ALERT_LAYER),
        {.outcome = {.stageId = MAIN_STAGE, .won = true}, .x = 320, .y = 480, .closed = [&] { ++calls; }});
    wait(1.1);
    tap("close");
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(isOpen("FightMod"));
}

}  // namespace
}  // namespace ovri
