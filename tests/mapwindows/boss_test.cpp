// The world boss: its hit points, its model, and the panel below it.

#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/TroopManager.h"
#include "ovri/manager/WorldBossManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/UIManager.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "ovri/world/obj/BossBar.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;

// With a total of 1000 a layer holds 200. At 700 the first is gone and the second, from 800 down
// to 600, is half full. A border belongs to the layer above it, so 800 is layer 1 with nothing
// left. Values beyond either end are held at the full first or the empty fifth layer.
TEST(BossLayers, EachFifthOfTheHitPointsIsALayer) {
    constexpr Int64 TOTAL = 1000;
    const std::pair<Int64, BossLayer> cases[] = {{1000, {1, 1}}, {2000, {1, 1}},  {800, {1, 0}}, {700, {2, 0.5}},
                                                 {200, {4, 0}},  {100, {5, 0.5}}, {0, {5, 0}},   {-9, {5, 0}}};
    for (const auto& [hitPoints, layer] : cases) {
        const BossLayer shown = BossLayer::of(hitPoints, TOTAL);
        EXPECT_EQ(shown.number, layer.number) << hitPoints;
        EXPECT_NEAR(shown.left, layer.left, 1e-9) << hitPoints;
    }
}

class WorldBossPanel : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        // Silenced before the panel opens, so that it shows only what the tests push.
        silent("WorldBossInfoReq");
        open("WorldBossMod");
        wait(0.5);
    }

    static ActStateNotify event(UInt16 status) { return {{.id = GameDef::ACTIVITY_WORLDBOSS_ID, .status = status}}; }
};

TEST_F(WorldBossPanel, TheHitPointsNeverExceedTheTotal) {
    const auto bar = put<BossBar>(layer(LAYER::MAIN_LAYER));
    // Without a known total there is no pair of numbers to show.
    bar->show({.curHp = 5, .maxHp = 0, .actState = 2});
    EXPECT_THAT(textsOf(bar), Each(Not(HasSubstr("/"))));
    bar->show({.curHp = 800, .maxHp = 1000, .actState = 2});
    // A report without a total must not wipe out the numbers already shown.
    bar->show({.curHp = 0, .maxHp = 0, .actState = 2});
    EXPECT_THAT(textsOf(bar), Contains("800 / 1K"));
    // More than the known total of 1000 is cut down to it.
    bar->showHitPoints(2000);
    EXPECT_THAT(textsOf(bar), Contains("1K / 1K"));
}

TEST_F(WorldBossPanel, FollowsRanksAndBeginsEachEventWithoutThem) {
    const Int64 me = 7;
    push(WorldBossInfoRsp{.topList = {{.id = me, .name = "夜莺", .rank = 1, .value1 = 1500}}, .myRank = 21});
    EXPECT_TRUE(sees("排名：20+"));
    EXPECT_TRUE(sees("夜莺"));
    // The start of an event drops the old list together with the player's own rank, which was
    // shown as 20+ for 21.
    push(event(1));
    EXPECT_TRUE(sees("排名：未上榜"));
    EXPECT_FALSE(sees("夜莺"));
}

TEST_F(WorldBossPanel, TheAttackWaitsAndIsSentOnce) {
    silent("WorldBossFightReq");
    push(WorldBossFormationRsp{{.unitList = {{.index = 1, .id = 11010001, .amount = 5}}}});
    tap("attack");
    // The first request is still unanswered, so this tap must send nothing.
    tap("attack");
    EXPECT_THAT(server().sent(), Contains(HasSubstr("WorldBossFightReq")).Times(1));
    // The 45 seconds start the countdown and turn the attack key into one for speeding up; the
    // answer to a speed-up turns it back.
    push(WorldBossFightNotify{.time = 45, .btId = 3});
    EXPECT_TRUE(sees("00m45s"));
    EXPECT_TRUE(sees("加速"));
    push(WorldBossAccRsp{});
    EXPECT_TRUE(sees("--:--"));
    EXPECT_TRUE(sees("攻击"));
}

TEST_F(WorldBossPanel, ADoubleTapAttacksAndDoesNotEndTheWaitForGold) {
    silent("WorldBossFightReq");
    push(event(2));
    push(WorldBossFormationRsp{{.unitList = {{.index = 1, .id = 11010001, .amount = 5}}}});
    // Kept as a point because the key changes its caption between the taps. The second tap falls
    // on the key that now offers to end the wait for gold, and must not bring up that question.
    const Point key = placeOf("attack");
    tap(key);
    push(WorldBossFightNotify{.time = 45, .btId = 3});
    tap(key);
    wait(0.3);
    EXPECT_FALSE(sees("是否花费"));
}

TEST_F(WorldBossPanel, AttacksByItselfOnlyWhileTheEventRuns) {
    // Status 0 is refused with a notice and no request; status 1 lets the same tap through.
    push(event(0));
    tap("auto");
    wait(0.3);
    EXPECT_TRUE(sees("活动未在进行中"));
    EXPECT_THAT(server().sent(), Each(Not(HasSubstr("AutoFightReq"))));
    push(event(1));
    tap("auto");
    settle();
    EXPECT_THAT(server().sent(), Contains(HasSubstr("AutoFightReq")));
}

TEST_F(WorldBossPanel, AnArmyThatComesLateFillsTheEmptySlotsOnly) {
    silent("WorldBossFormationReq");
    open("WorldBossRankMod", TabData{3});
    wait(1);
    const auto& troop = the<TroopMgrList>().of(ArmyPage::Plans);
    ASSERT_FALSE(troop.canAttack());
    // Taken from the player's own list, so that the saved army names a unit he has.
    const UInt32 unit = troop.getWeaponList().front().id;
    const auto saved = [&](UInt32 amount) {
        return WorldBossFormationRsp{{.unitList = {{.index = 1, .id = unit, .amount = amount}}}};
    };
    push(saved(5));
    wait(0.5);
    EXPECT_EQ(troop.getGoutNum(unit), 5);
    // The slot is filled by now, so a later answer with 2 must leave the 5 alone.
    push(saved(2));
    wait(0.5);
    EXPECT_EQ(troop.getGoutNum(unit), 5);
}

}  // namespace
}  // namespace ovri
