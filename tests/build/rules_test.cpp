/*
 * Checks the rules by which upgrades are priced and buildings are listed. A test usually replaces
 * the player's record and the whole building list, then asks BuildManager for the result. Some
 * push a server message on top, so that merging a change into the existing list is tested too.
 */
#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/speedUp.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/net/Proto/Player.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;
using Kind = SpeedUpOffer::Kind;
using Activity = BuildManager::Activity;

class BuildRules : public RoleTest {
protected:
    static BuildManager& builds() { return the<BuildManager>(); }

    // Keeps only the slot ids in the manager's order, so one ElementsAre checks both the sorting
    // and what is left out.
    static std::vector<int> quickList(int list) {
        std::vector<int> slots;
        for (const BuildData& record : builds().getQuickBuildInfo(list)) slots.push_back(record.id);
        return slots;
    }
};

// The rows sit on both sides of each limit: 179 seconds are free, 180 are not. Help needs a legion
// and an upgrade not yet helped. The prices fit one gold per started minute beyond 180 seconds:
// 240 gives 1, 241 gives 2.
TEST_F(BuildRules, AnUpgradeEndsFreeElseWithHelpElseForGold) {
    const struct {
        UInt32 level, left;
        UInt16 helped;
        Int64 legion;
        Kind kind;
        Int64 gold;
    } cases[] = {
        {3, 179, 0, 7, Kind::Free, 0}, {3, 180, 0, 7, Kind::Help, 0},  {3, 240, 1, 7, Kind::Gold, 1},
        {3, 241, 0, 0, Kind::Gold, 2}, {80, 241, 0, 0, Kind::Gold, 2},  // no row for the next level
    };
    for (const auto& each : cases) {
        PlayerData record;
        record.junTuanId = each.legion;
        role().setRoleData(record);
        builds().setBuildDatas({{{102, 2, each.level, each.left, 500, each.helped}}});
        EXPECT_THAT(speedUpOffer(102), FieldsAre(each.kind, each.gold)) << each.left;
    }
}

TEST_F(BuildRules, HelpIsAskedOnceAndOutranksAFreeFinishOnTheIndicator) {
    PlayerData record;
    record.junTuanId = 7;
    role().setRoleData(record);
    builds().setBuildDatas({{{103, 24, 0, 900}}});
    EXPECT_EQ(builds().getBuildState(), Activity::Idle);

    // Slot 101 could be finished free and 102 could be helped; Help wins until it has been asked
    // for, then Free shows.
    builds().setBuildDatas({{{101, 1, 5, 30}, {102, 2, 3, 900}}});
    EXPECT_EQ(builds().getBuildState(), Activity::Help);
    speedUp(102, "test");
    EXPECT_EQ(builds().getBuildState(), Activity::Free);
    // The second call must not ask again. It offers the price instead: 900 - 180 = 720 seconds,
    // which is 12 gold.
    speedUp(102, "test");
    wait(0.5);
    EXPECT_THAT(server().sent<CorpsHelpReq>(), ElementsAre(FieldsAre(102, 1)));
    EXPECT_TRUE(sees("12"));
}

TEST_F(BuildRules, OnlyMissingResourcesCostGold) {
    using Type = Requirement::Type;
    EXPECT_EQ(builds().goldFor({{"iron", {Type::Named, 10000}}, {"gem", {Type::Named, 1000}}}), 2);
    // Gold itself and items add nothing to the price, however large the amount.
    EXPECT_EQ(builds().goldFor({{"gold", {Type::Named, 500}}, {"20000003", {Type::Item, 90000}}}), 0);
}

TEST_F(BuildRules, QuickListsPutRunningThenAffordableFirstAndSkipWhatHasNoRow) {
    PlayerData record;
    record.tie = record.tong = record.you = 5000;
    role().setRoleData(record);
    builds().setBuildDatas({{{101, 1, 30, 90},
                             {102, 2, 4},
                             {103, 24, 29},
                             {105, 4, 9, 40},
                             {106, 6, 80},
                             {107, 5, 1},
                             {113, 19, 1},
                             {201, 7, 4},
                             {202, 15, 1},
                             {203, 99, 1}}});
    // Slot 999 has a known type but appears in no list. It still counts as a busy queue, which
    // with 101 and 105 makes three.
    push(BuildUpgrateNotify{.buildDatas = {{999, 2, 1, 10}}});

    EXPECT_THAT(quickList(1), ElementsAre(105, 101, 202, 102, 201, 103));
    EXPECT_THAT(quickList(2), ElementsAre(105, 101, 202, 102, 103, 106));
    EXPECT_THAT(quickList(3), ElementsAre(201));
    EXPECT_THAT(quickList(4), IsEmpty());
    EXPECT_EQ(builds().busyQueues(), 3);
}

TEST_F(BuildRules, IdleFactoriesComeFirstThenTheHigher) {
    role().setRoleData({.dengJi = 9});
    builds().setBuildDatas({{{102, 2, 4}, {103, 24, 4}, {117, 25, 0}, {118, 26, 2}}});
    push(ProducerInfoRsp{.unitArray = {{.buildId = 102, .status = 1, .leftTime = 60}}});
    std::vector<int> order;
    for (const auto& factory : builds().getNewArmoryList()) order.push_back(factory.id);
    // Idle 103 and 118 come by falling level, then 102, which is producing. 117 is at level 0 and
    // comes after even the busy one.
    EXPECT_THAT(order, ElementsAre(103, 118, 102, 117));
    // Slots 102 and 103 share level 4, and the tie goes to 102 although it is busy.
    EXPECT_THAT(builds().getArmoryBuildMaxLevel(), FieldsAre(4, Optional(102)));
    EXPECT_EQ(builds().getTaskBuildObjByType(25), std::nullopt);
}

TEST_F(BuildRules, ProsperityWaitsForTheHighestBuildingOfEachType) {
    std::vector<bool> told;
    ear().addEvent(EventName::FRD_CAN_ACTIVE, [&](bool can) { told.push_back(can); });
    PlayerData record;
    record.fanRong = record.fanRongMax = 50;
    role().setRoleData(record);
    // The level 1 building of type 7 does not hold prosperity back, because 202 of the same type
    // has level 2. Type 9 has only 204, so its step from 1 to 2 turns the answer from false to
    // true.
    builds().setBuildDatas({{{101, 1, 3}, {102, 2, 2}, {201, 7, 1}, {202, 7, 2}, {203, 8, 2}}});

    push(BuildUpgrateNotify{.buildDatas = {{204, 9, 1}}});
    push(BuildUpgrateNotify{.buildDatas = {{204, 9, 2}}});
    // Announce::No returns the answer without an event, so the list still holds just the two from
    // the pushes.
    EXPECT_TRUE(builds().checkProsperityInfo(BuildManager::Announce::No));
    EXPECT_THAT(told, ElementsAre(false, true));
}

}  // namespace
}  // namespace ovri
