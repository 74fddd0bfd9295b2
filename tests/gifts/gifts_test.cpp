/*
 * Checks the gift windows: online time, supplies, sign-in, the next day's gift, the legion's gift,
 * grade rewards and the slot machine. Activity states and details reach the client as pushed
 * messages or as prepared answers, and the tests watch when the claim button comes alive, goes
 * dead or revives. Many tests silence a request first, so that the pushed message is the one
 * source of data. Claims are read from the server's record, which empties as it is read, so an
 * empty result later in a test means that nothing was claimed again.
 */
#include "ovri/data/GameDef.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/module/controls.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/net/Proto/Misc.h"
#include "ovri/net/Proto/Player.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"
#include "widgets/UIPushButton.h"

namespace ovri {
namespace {

using namespace testing;
using namespace GameDef;

class Gifts : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    // False also when the window or the button is missing or is no push button, so a negative
    // answer alone does not prove that the button is there and disabled.
    static bool isLive(ScreenName screen, std::string_view button = "claim") {
        const auto* control = dynamic_cast<UIPushButton*>(findControl(screen, button));
        return control && control->isButtonEnabled();
    }

    std::vector<ActRewardDrawReq> claims() {
        settle();
        return server().sent<ActRewardDrawReq>();
    }

    // Builds details numbered from 1 in the order given. In these tests status 2 is a gift already
    // claimed, 1 one that can be claimed and 0 one that is not ready.
    static std::vector<ActDetail> steps(std::initializer_list<int> statuses) {
        std::vector<ActDetail> steps;
        for (const int status : statuses) {
            steps.push_back({.index = static_cast<UInt32>(steps.size() + 1), .status = static_cast<UInt16>(status)});
        }
        return steps;
    }
};

TEST_F(Gifts, TheNextOnlineGiftWaitsFromTheStateThatFollowsAClaim) {
    server().silent("ActInfoReq");
    push(ActInfoRsp{.detailList = steps({2, 2, 2, 0, 0, 0, 0}), .id = ACTIVITY_ONLINE_ID});
    // The wait is 125 seconds from the arrival of this state, not from the opening of the window.
    // After 20 seconds 105 are left, shown as 01分45 or a moment less, so the check leaves out the
    // last digit; another 105 seconds bring it to zero.
    push(ActStateNotify{{.id = ACTIVITY_ONLINE_ID, .status = 1, .param = 125}});
    wait(20);
    open("OnlineMod");
    EXPECT_TRUE(sees("这份礼包需在线30分钟"));
    EXPECT_TRUE(sees("01分4"));
    EXPECT_FALSE(isLive("OnlineMod"));
    wait(105);
    EXPECT_TRUE(isLive("OnlineMod"));
    EXPECT_FALSE(sees("距离领取"));

    answer("ActRewardDrawReq", "ActRewardDrawRsp", R"({"id":1002,"info":{"index":4,"status":2}})");
    tap("claim");
    EXPECT_THAT(claims(), ElementsAre(Field(&ActRewardDrawReq::index, 4)));
    // After the claim a new state starts the next wait, 1800 seconds, and the button must go dead
    // at once.
    push(ActStateNotify{{.id = ACTIVITY_ONLINE_ID, .status = 1, .param = 1800}});
    EXPECT_FALSE(isLive("OnlineMod"));
    // With all seven claimed there is nothing left to count down to, so the countdown text has to
    // go as well.
    push(ActInfoRsp{.detailList = steps({2, 2, 2, 2, 2, 2, 2}), .id = ACTIVITY_ONLINE_ID});
    EXPECT_FALSE(isLive("OnlineMod"));
    EXPECT_TRUE(sees("已领取"));
    EXPECT_FALSE(sees("距离领取"));
}

TEST_F(Gifts, TheNextSupplyWaitsFromTheClaimAndTheLastIsTheLargest) {
    server().silent("ActInfoReq");
    push(ActStateNotify{{.id = ACTIVITY_SENTGOODS_ID, .status = 1}});
    push(ActInfoRsp{.id = ACTIVITY_SENTGOODS_ID, .param1 = 18});
    // Longer than the 400 seconds that the claim will bring. If the next wait were counted from
    // the first state and not from the claim, it would already be over and the button live.
    wait(500);
    open("SentGoodsMod");
    EXPECT_TRUE(isLive("SentGoodsMod"));
    EXPECT_TRUE(sees("2箱"));
    // The reply's 400 seconds are 6 minutes 40, so 06分 still stands half a second later. Status 19
    // follows the 18 from the details and brings up the largest box.
    answer("ActRewardDrawReq", "ActRewardDrawRsp", R"({"id":1007,"info":{"index":1,"status":19,"value":400}})");
    tap("claim");
    wait(0.5);
    EXPECT_FALSE(isLive("SentGoodsMod"));
    EXPECT_TRUE(sees("06分"));
    EXPECT_THAT(picturesOf(*findControl("SentGoodsMod", "claim")->parent()), Contains("image/activity/x5Box.png"));
}

TEST_F(Gifts, ARefusalLeavesNoButtonDead) {
    // Without a legion the button of JoinTeamMod would lead to the legions instead of claiming.
    cue("legion", R"({"post":3})");
    push(ActStateNotify{{.id = ACTIVITY_SENTGOODS_ID, .status = 1}});
    push(ActStateNotify{{.id = ACTIVITY_ONLINE_ID, .status = 1}});
    for (const char* request : {"ActRewardDrawReq", "RewardReminderDrawReq"}) {
        answer(request, "ErrCodeNotify", R"({"code":12214})");
    }
    for (const char* screen : {"OnlineMod", "SentGoodsMod", "JoinTeamMod", "GradeRewardMod"}) {
        open(screen);
        settle();
        ASSERT_TRUE(isLive(screen)) << screen;
        tap("claim");
        // The tap disables the button until the server replies, which keeps a second claim from
        // going out. The refusal has to enable it again, or the player would have to reopen the
        // window.
        EXPECT_FALSE(isLive(screen)) << screen;
        wait(0.5);
        EXPECT_TRUE(isLive(screen)) << screen;
        close(screen);
    }
}

TEST_F(Gifts, TheNextDaysGiftAsksTheServerWhenItsTimeHasCome) {
    answer("ActInfoReq", "ActInfoRsp", R"({"id":1003,"detailList":[{"index":1,"status":0}]})");
    // Here param is a point in server time and not a duration as it is for the online gift: 60
    // seconds ahead reads as 59 once the window has settled.
    push(ActStateNotify{{.id = ACTIVITY_MORROW_ID, .status = 1, .param = static_cast<Int32>(serverTime()) + 60}});
    open("MorrowMod");
    settle();
    EXPECT_TRUE(sees("明日领取"));
    EXPECT_TRUE(sees("59秒"));
    // Replaced while the window counts down. The button can come alive only if the window asks
    // again by itself when the time is reached, as nothing is pushed.
    answer("ActInfoReq", "ActInfoRsp", R"({"id":1003,"detailList":[{"index":1,"status":1}]})");
    wait(61);
    EXPECT_TRUE(isLive("MorrowMod"));
    tap("claim");
    EXPECT_FALSE(isOpen("MorrowMod"));
    EXPECT_THAT(claims(), SizeIs(1));
}

TEST_F(Gifts, ANewDayReachesTheOpenWindows) {
    for (const auto& [screen, activity, day] :
         {std::tuple{"OnlineMod", ACTIVITY_ONLINE_ID, R"([{"index":1}])"},
          {"SignInActivityMod", ACTIVITY_SIGNIN_ID, R"([{"index":1,"status":1}])"},
          {"SlotMachineMod", ACTIVITY_SIGNIN_ID, R"([{"index":1,"status":1}])"}}) {
        // Changes what the next ActInfoReq gets; a window that is already open sees it only when
        // the client asks again.
        const auto give = [&](std::string_view steps) {
            answer("ActInfoReq", "ActInfoRsp", join(R"({"id":)", Int64{activity}, R"(,"detailList":)", steps, "}"));
        };
        answer("ActStateListReq", "ActStateListRsp",
               join(R"({"infoList":[{"id":)", Int64{activity}, R"(,"status":1}]})"));
        give(R"([{"index":1,"status":2}])");
        open(screen);
        wait(3);
        EXPECT_TRUE(sees("已领取")) << screen;
        give(day);
        // Announces the new day. The open window must fetch the details anew and drop the claimed
        // mark of yesterday.
        push(TimeTriggerNotify{0});
        wait(1);
        EXPECT_FALSE(sees("已领取")) << screen;
        close(screen);
    }

    // For this reward 1 means already taken and 0 still to be had, unlike the statuses of the
    // activities.
    push(RewardReminderInfoRsp{{{MOD_REWARDS_GRADE_ID, 1}}});
    open("GradeRewardMod");
    EXPECT_FALSE(isLive("GradeRewardMod"));
    push(RewardReminderInfoRsp{{{MOD_REWARDS_GRADE_ID, 0}}});
    EXPECT_TRUE(isLive("GradeRewardMod"));
}

class BeforeTheDetails : public Gifts {
protected:
    void SetUp() override {
        // Must come before the login in the base SetUp; otherwise the details could arrive during
        // the login and the window would not be without them.
        silent("ActInfoReq");
        Gifts::SetUp();
    }
};

TEST_F(BeforeTheDetails, TheLegionsGiftWaitsForItsStatusAndLeadsToTheLegions) {
    open("JoinTeamMod");
    EXPECT_FALSE(isLive("JoinTeamMod"));
    // Status 0 means that the player is in no legion yet: the same window now offers the way to
    // one, and must close and open the legions without sending a claim.
    push(ActInfoRsp{.detailList = steps({0}), .id = ACTIVITY_JOINTEAM_ID});
    tap("加入军团");
    EXPECT_FALSE(isOpen("JoinTeamMod"));
    EXPECT_TRUE(isOpen("CreateTeamMod"));
    EXPECT_THAT(claims(), IsEmpty());
}

class SignIn : public Gifts {
protected:
    // Days before firstReady are claimed, the rest can be claimed: for 10, days 1 to 9 get status
    // 2 and days 10 to 30 get status 1. The details come after the opening, so the window has to
    // scroll when they arrive.
    void openOn(int firstReady) {
        std::vector<ActDetail> days = steps({});
        for (int day = 1; day <= 30; ++day) {
            days.push_back(
                {.index = static_cast<UInt32>(day), .status = static_cast<UInt16>(day < firstReady ? 2 : 1)});
        }
        server().silent("ActInfoReq");
        open("SignInActivityMod", {}, IfOpen::Reload);
        push(ActInfoRsp{.detailList = days, .id = ACTIVITY_SIGNIN_ID});
        wait(3);
    }
};

TEST_F(SignIn, TheFirstDayToClaimIsInSight) {
    for (const int day : {3, 10, 29, 30}) {
        openOn(day);
        EXPECT_TRUE(sees(join("登陆第", day, "天"))) << day;
        // Day 1 is still visible when day 3 is the first to claim, but must have scrolled away for
        // 10. Days 29 and 30 check the end of the list, where it cannot scroll any further.
        EXPECT_EQ(sees("登陆第1天"), day == 3) << day;
    }
}

TEST_F(SignIn, TheCurtainPartsWithoutTheDetails) {
    server().silent("ActInfoReq");
    open("SignInActivityMod");
    // The curtain must open within 8 seconds even though the details it could wait for never come.
    EXPECT_TRUE(waitUntil([] { return !isOpen("OpenEffectMod"); }, 8));
}

class SlotMachine : public Gifts {
protected:
    // With all three requests silenced, the machine moves only when a test pushes a result, and a
    // claim stays unanswered unless the test prepares a reply.
    void SetUp() override {
        Gifts::SetUp();
        server().silent("ActInfoReq");
        server().silent("ActRewardDrawReq");
        server().silent("ActDayLoginLoteryReq");
        open("SlotMachineMod");
        push(ActInfoRsp{.detailList = steps({1}), .id = ACTIVITY_SIGNIN_ID});
    }

    const ActDayLoginLoteryRsp _result{.index1 = 1, .index2 = 5, .index3 = 9};  // the last is out of range
};

TEST_F(SlotMachine, ItTurnsOnceWhateverElseArrivesAndClaimsWhenItStops) {
    tap("start");
    tap("start");
    settle();
    EXPECT_THAT(server().sent<ActDayLoginLoteryReq>(), SizeIs(1));
    // Refused before it has begun to turn, so the start button must come back.
    push(ErrCodeNotify{10002});
    EXPECT_TRUE(isLive("SlotMachineMod", "start"));

    push(_result);
    wait(1);
    // Details of another activity, its own details again and an error that belongs to some other
    // request: none may free the start button or cause a claim while the reels turn.
    push(ActInfoRsp{.id = ACTIVITY_ONLINE_ID});
    push(ActInfoRsp{.detailList = steps({1}), .id = ACTIVITY_SIGNIN_ID});
    push(ErrCodeNotify{10002});
    EXPECT_FALSE(isLive("SlotMachineMod", "start"));
    EXPECT_THAT(claims(), IsEmpty());
    wait(10);
    EXPECT_THAT(claims(), SizeIs(1));
    EXPECT_FALSE(the<FightManager>().isFighting());
    // The claim went out when the reels stopped, so closing must not send a second one.
    close("SlotMachineMod");
    EXPECT_THAT(claims(), IsEmpty());
}

TEST_F(SlotMachine, ARefusedClaimLeavesTodaysTurn) {
    // After the refusal the details still show day 1 as claimable, so the start button has to be
    // live again.
    answer("ActInfoReq", "ActInfoRsp", R"({"id":1000,"detailList":[{"index":1,"status":1}]})");
    answer("ActRewardDrawReq", "ErrCodeNotify", R"({"code":12214})");
    push(_result);
    wait(11);
    EXPECT_TRUE(isLive("SlotMachineMod", "start"));
}

TEST_F(SlotMachine, WhoLeavesWhileItTurnsGetsHisPrizesOnce) {
    push(_result);
    wait(1);
    close("SlotMachineMod");
    // Closing in the middle of a turn claims at once, since no stop will follow to do it. The
    // fighting flag must be released too.
    EXPECT_THAT(claims(), SizeIs(1));
    EXPECT_FALSE(the<FightManager>().isFighting());
    // Runs past the moment at which the reels would have stopped, to catch a leftover timer that
    // claims again.
    wait(10);
    EXPECT_THAT(claims(), IsEmpty());
}

}  // namespace
}  // namespace ovri
