/*
 * Lets contests run their course by moving the time on in the background, and checks what they
 * pay, to whom and when. Deeds and goods are put straight into the player's World, while prizes
 * are claimed by the same requests that the client sends. The results are read from the World's
 * stock, the mail box or the activity manager.
 */
#include "ovri/core/request.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/MailManager.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/net/Proto/Corps.h"
#include "ovri/net/Proto/Mail.h"
#include "standin/StandIn.h"
#include "standin/features/legion.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace GameDef;
using namespace testing;
using Contests = GameTest;

TEST_F(Contests, CountWhatANewPlayerGathersAndPayForItAndForHisPlace) {
    constexpr Int64 EXPERIENCE = 20000007, FOR_AN_AMOUNT = 11030001, FOR_THE_FIRST = 14050001;
    constexpr UInt32 IRON = 2;
    login("new:lee");
    cue("pastTutorial", "{}");
    World& world = standIn().worlds.of("new:lee");
    world.give(EXPERIENCE, 60'000);
    settle();
    // The deed is reported directly, so no troop has to gather 25 million.
    world.report({Deed::Kind::Gather, ITEM_IRON, 25'000'000});
    // Type 0 claims the prize for an amount, type 1 the one for a place. The short wait lets the
    // answer arrive before the stock is read.
    const auto claim = [this](UInt16 subIndex, Int16 type) {
        request(ActRewardDrawReq{.id = YYHD_QINLAO_ID, .index = IRON, .subIndex = subIndex, .type = type});
        wait(0.3);
    };
    claim(1, 0);
    EXPECT_EQ(world.owned(FOR_AN_AMOUNT), 20);
    // A place isn't paid while the contest is still running: the same claim brings nothing now and
    // 30 three days later.
    claim(0, 1);
    EXPECT_EQ(world.owned(FOR_THE_FIRST), 0);
    background(3 * 24 * 3600);
    claim(0, 1);
    EXPECT_EQ(world.owned(FOR_THE_FIRST), 30);
}

TEST_F(Contests, SendThePrizesThatNobodyHasCollectedInTime) {
    login("anna");
    const auto letters = [] { return the<MailManager>().getReciveEMailInfo(); };
    background(24 * 3600);
    EXPECT_THAT(letters(), Each(Field(&MailBrief::title, Not(HasSubstr("战役争霸战")))));
    background(24 * 3600);
    wait(1);
    // Exactly one letter may come, and after its attachments are taken and eight more days have
    // passed there must still be just one.
    EXPECT_THAT(letters(), Contains(Field(&MailBrief::title, HasSubstr("战役争霸战"))).Times(1));
    request(GetAllAttachmentReq{});
    wait(1);
    background(8 * 24 * 3600);
    wait(1);
    EXPECT_THAT(letters(), Contains(Field(&MailBrief::title, HasSubstr("战役争霸战"))).Times(1));
}

TEST_F(Contests, FollowEachOtherWeekAfterWeekAndForgetWhatWasDoneInTheLast) {
    // These two are left out of the check of dates below.
    constexpr Int64 WITHOUT_DAYS[] = {YYHD_GROWUP_ID, YYHD_HONGBAO_CHARGE};
    login("anna");
    the<ActivityManager>().reqActInfoReq(YYHD_LIMIT_BUY_ID);
    wait(1);
    // The details are requested once, above. The last call must read 0 without a new request.
    const auto bought = [] {
        return the<ActivityManager>().getActivityDetailInfo(YYHD_LIMIT_BUY_ID)->detailList.front().value;
    };
    EXPECT_GT(bought(), 0);
    // The sleeps add up, so the contests are looked at 2, 7, 14, 15 and 31 days after the start.
    for (const int days : {2, 5, 7, 1, 16}) {
        background(days * 24 * 3600);
        wait(1);
        const std::vector<ActState> running = the<ActivityManager>().getOpeningActInfo();
        EXPECT_GT(running.size(), 18u);
        for (const ActState& activity : running) {
            if (std::ranges::count(WITHOUT_DAYS, activity.id) > 0) continue;
            EXPECT_LE(activity.time1, serverTime()) << activity.id;
            EXPECT_GT(activity.time3, serverTime()) << activity.id;
        }
    }
    EXPECT_EQ(bought(), 0);
}

TEST_F(Contests, OfTheLegionsLevelsPaysNobodyWhoJoinedLessThanADayAgo) {
    constexpr Int64 BOOK = 24000001;
    login("anna");
    World& world = standIn().worlds.of("anna");
    background(6 * 24 * 3600 + 12 * 3600);  // some hours before its end
    request(CorpsApplyJoinReq{Legions::WELL_FILLED});
    wait(1);
    ASSERT_NE(world.role.junTuanId, 0);
    const Int64 before = world.owned(BOOK);
    // The first claim comes 7 days and 3 hours after the start, when the player has been a member
    // for 15 hours, and must pay nothing. The second comes after 30 hours of membership and pays.
    for (const bool isSettled : {false, true}) {
        background(15 * 3600);
        request(ActRewardDrawReq{.id = YYHD_TEAM_LEVEL_ID, .index = 1});
        wait(1);
        EXPECT_EQ(world.owned(BOOK) > before, isSettled);
    }
}

}  // namespace
}  // namespace ovri
