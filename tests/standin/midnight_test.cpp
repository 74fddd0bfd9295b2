/*
 * Lets days pass in the background and checks what midnight renews and what it leaves alone. The
 * first test watches the player's own daily counts; the others put anna into a legion by cue
 * before she logs in and look at its copies, contributions, news and welfare. Some read the
 * server's state directly, others collect the replies to requests in local variables.
 */
#include "ovri/core/request.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/util/TimeFormat.h"
#include "standin/StandIn.h"
#include "standin/features/legion.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using Midnight = GameTest;

TEST_F(Midnight, RenewsWhatAPlayerMayDoOnceADayAlsoWhileHeIsAway) {
    login("anna");
    PlayerData& role = standIn().worlds.of("anna").role;
    // Two days in a row, so that a renewal that works just once would be noticed. Any 24 hours
    // contain one midnight.
    for (int day = 0; day < 2; ++day) {
        role.nengLiangBuyCount = 5;
        role.shouXunCount = 1;
        role.junGongNow = 7;
        background(24 * 60 * 60);
        EXPECT_EQ(role.nengLiangBuyCount, 0);
        EXPECT_EQ(role.shouXunCount, 0);
        EXPECT_EQ(role.junGongNow, 0);
    }
}

TEST_F(Midnight, BringsNewCopiesOfWhichTheComradesTakeSomeByTheMorning) {
    constexpr Int64 FIRST = 20001;
    account = "anna";
    cue("legion");
    login("anna");
    int claimed = 0;
    ear().addEvent<CorpsCopyRewardRsp>([&](CorpsCopyRewardRsp&) { ++claimed; });
    // A claim counts as successful if the reward's answer arrives within a second, so a refusal
    // shows as an unchanged count.
    const auto claimsFirst = [&] {
        const int before = claimed;
        request(CorpsCopyRewardReq{FIRST});
        wait(1);
        return claimed > before;
    };
    EXPECT_TRUE(claimsFirst());
    EXPECT_FALSE(claimsFirst());
    // At one in the morning the copies are new and not yet taken, so there is nothing to claim.
    // Six hours later the comrades have taken the first.
    background(getZeroLeftTime(now()) + HOUR);
    EXPECT_FALSE(claimsFirst());
    background(6 * HOUR);
    EXPECT_TRUE(claimsFirst());
}

TEST_F(Midnight, ForgetsTheWeeksContributionOnlyOnMondays) {
    clock({.year = 2026, .month = 3, .day = 14, .hour = 9});
    account = "anna";
    cue("legion");
    login("anna");
    World& world = standIn().worlds.of("anna");
    // The passes fall on Saturday, Sunday and Monday. Only the first one contributes, since the
    // total stays at 50 when the week's share goes back to 0.
    for (const Int32 expected : {50, 50, 0}) {
        if (ownLegion(world).member(world.roleId)->contribution == 0) contribute(world, 50);
        EXPECT_EQ(ownLegion(world).member(world.roleId)->weekContribution, expected);
        background(DAY);
    }
    EXPECT_EQ(ownLegion(world).member(world.roleId)->contribution, 50);
}

TEST_F(Midnight, FindsTheLegionAtWorkAndItsNewsFreshAlsoAfterWeeks) {
    account = "anna";
    cue("legion");
    login("anna");
    std::vector<CorpsInformation> news;
    CorpsWelfareInfoRsp welfare;
    ear().addEvent<CorpsInformationRsp>([&](CorpsInformationRsp& reply) { news = reply.infoList; });
    ear().addEvent<CorpsWelfareInfoRsp>([&](CorpsWelfareInfoRsp& reply) { welfare = reply; });
    // The sleeps add up to 21 days, and after each the newest item must be less than four hours
    // old.
    for (const double sleep : {0.0, 1.0 * DAY, 20.0 * DAY}) {
        background(sleep);
        request(CorpsInformationReq{1});
        request(CorpsWelfareInfoReq{});
        wait(1);
        ASSERT_FALSE(news.empty());
        EXPECT_GT(news.front().infoTime, now() - 4 * HOUR);
        EXPECT_GT(welfare.act1, 0);
    }
}

}  // namespace
}  // namespace ovri
