// The world boss: its hit points, its model, and the panel below it.

#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/WorldBossManager.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "ovri/world/obj/BossBar.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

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
        silent("WorldBossInfoReq");
        open("WorldBossMod");
        wait(0.5);
    }

    static ActStateNotify event(UInt16 status) { return {{.id = GameDef::ACTIVITY_WORLDBOSS_ID, .status = status}}; }
};

TEST_F(WorldBossPanel, FollowsRanksAndBeginsEachEventWithoutThem) {
    const Int64 me = 7;
    push(WorldBossInfoRsp{.topList = {{.id = me, .name = "夜莺", .rank = 1, .value1 = 1500}}, .myRank = 21});
    EXPECT_TRUE(sees("排名：20+"));
    EXPECT_TRUE(sees("夜莺"));
    push(event(1));
    EXPECT_TRUE(sees("排名：0"));
    EXPECT_FALSE(sees("夜莺"));
}

TEST_F(WorldBossPanel, TheAttackWaitsAndIsSentOnce) {
    silent("WorldBossFightReq");
    push(WorldBossFormationRsp{{.unitList = {{.index = 1, .id = 11010001, .amount = 5}}}});
    tap("attack");
    tap("attack");
    EXPECT_THAT(server().sent(), Contains(HasSubstr("WorldBossFightReq")).Times(1));
    push(WorldBossFightNotify{.time = 45, .btId = 3});
    EXPECT_TRUE(sees("00m45s"));
    EXPECT_TRUE(sees("加 速"));
    push(WorldBossAccRsp{});
    EXPECT_TRUE(sees("--:--"));
    EXPECT_TRUE(sees("攻 击"));
}

TEST_F(WorldBossPanel, AttacksByItselfOnlyWhileTheEventRuns) {
    tap("auto");
    wait(0.3);
    EXPECT_TRUE(sees("活动未在进行中"));
    EXPECT_THAT(server().sent(), Each(Not(HasSubstr("AutoFightReq"))));
    push(event(1));
    tap("auto");
    settle();
    EXPECT_THAT(server().sent(), Contains(HasSubstr("AutoFightReq")));
}

}  // namespace
}  // namespace ovri
