#include "ovri/data/GameDef.h"
#include "ovri/manager/FightManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/activityModule/draw/DailyDrawRankData.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Activity.h"
#include "ovri/net/Proto/Player.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;
using namespace GameDef;

constexpr UInt32 BOOK = 24000001;

class Draws : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        silent("ActLotteryReq");
    }

    void choose(ActivityId id) {
        open("ActivityMod", TabData{.index = id});
        wait(0.5);
    }
    void reply(ActivityId id, UInt32 draws, Int32 index = 1, Int32 left = 0) {
        push(ActLotteryRsp{
            .id = id, .num = draws, .index = index, .itemList = std::vector(draws, ItemInfo{BOOK, 1}), .param2 = left});
    }
    template <class Request>
    std::size_t requests() {
        settle();
        return server().sent<Request>().size();
    }
    /// Gain tips wait meanwhile.
    static bool keepsSecret() { return the<FightManager>().isFighting(); }
};

TEST_F(Draws, APrizeStaysSecretFromTheRequestToTheEndOfTheShow) {
    choose(YYHD_LUCK_DRAW_ID);
    push(ActInfoRsp{.id = YYHD_LUCK_DRAW_ID, .param2 = 1});  // no free draw: this one always costs
    tap("one");
    tap("确定");
    EXPECT_EQ(requests<ActLotteryReq>(), 1);
    EXPECT_TRUE(keepsSecret());
    push(ErrCodeNotify{.code = 10115});
    EXPECT_FALSE(keepsSecret());

    reply(YYHD_LUCK_DRAW_ID, 1, 9);
    wait(2);
    EXPECT_TRUE(keepsSecret());
    wait(2);
    EXPECT_FALSE(keepsSecret());

    reply(YYHD_LUCK_DRAW_ID, 1, 11);  // no such prize on the wheel
    EXPECT_FALSE(keepsSecret());
}

TEST_F(Draws, TenPrizesDoNotGiveAwayTheOneOnTheWheel) {
    choose(YYHD_LUCK_DRAW_ID);
    reply(YYHD_LUCK_DRAW_ID, 1, 8);  // for five seconds
    reply(YYHD_LUCK_DRAW_ID, 10);
    wait(2);
    tap("ok");
    wait(2);
    EXPECT_TRUE(keepsSecret());
    wait(2);
    EXPECT_FALSE(keepsSecret());
}

TEST_F(Draws, WhoDoesNotAwaitHisPrizesSeesThemOnTheNextPage) {
    for (const auto& [id, draws] :
         {std::pair{YYHD_LUCK_DRAW_ID, 10u}, {YYHD_PARTS_EXPLORE_ID, 1u}, {YYHD_MILITARY_DRAW_ID, 1u}}) {
        choose(id);
        push(ActInfoRsp{.id = static_cast<UInt32>(id), .param1 = 1});
        tap(draws == 1 ? "one" : "ten");
        tap("确定");
        tap(join("activity", id - 1));
        EXPECT_TRUE(keepsSecret()) << id;
        reply(id, draws, 111);
        EXPECT_TRUE(sees("恭喜获得")) << id;
        wait(2);
        EXPECT_TRUE(keepsSecret()) << "the tips would cover the prizes";
        close("ActivityMod");
        settle();
        EXPECT_FALSE(keepsSecret()) << id;
    }
}

TEST_F(Draws, AReplyToAClosedWindowHoldsNothing) {
    choose(YYHD_LUCK_DRAW_ID);
    reply(YYHD_LUCK_DRAW_ID, 1, 9);
    close("ActivityMod");
    settle();
    EXPECT_FALSE(keepsSecret());
    reply(YYHD_LUCK_DRAW_ID, 10);
    EXPECT_FALSE(keepsSecret());
}

TEST_F(Draws, AfterTheLastFreeExplorationTheNextOneAsksForGold) {
    choose(YYHD_PARTS_EXPLORE_ID);
    push(ActInfoRsp{.id = YYHD_PARTS_EXPLORE_ID, .param1 = 1, .param2 = 1});
    for (int impatient = 0; impatient < 2; ++impatient) tap("免费探索");
    EXPECT_EQ(requests<ActLotteryReq>(), 1);
    reply(YYHD_PARTS_EXPLORE_ID, 1);
    wait(4);
    EXPECT_FALSE(sees("免费探索"));
    tap("探索一次");
    EXPECT_TRUE(sees("58金币"));
    EXPECT_EQ(requests<ActLotteryReq>(), 0);
}

TEST_F(Draws, AnImpatientPlayerPaysForTheDrawsThatHeSees) {
    choose(YYHD_LUCK_DRAW_ID);
    push(ActInfoRsp{.id = YYHD_LUCK_DRAW_ID});
    tap("ten");
    tap("今日不再提示");
    tap("确定");
    wait(1);  // or the key near it would ask again
    tap("ten");
    EXPECT_EQ(requests<ActLotteryReq>(), 1);
    reply(YYHD_LUCK_DRAW_ID, 10);
    tap("again");  // the prizes are still being dealt
    EXPECT_EQ(requests<ActLotteryReq>(), 0);
    wait(1);
    tap("again");
    tap("again");
    EXPECT_EQ(requests<ActLotteryReq>(), 1);
}

TEST_F(Draws, AHurriedThumbPaysNothingUnawaresAndThePageGoesOnDrawing) {
    choose(YYHD_LUCK_DRAW_ID);
    push(ActInfoRsp{.id = YYHD_LUCK_DRAW_ID});
    const Point ten = placeOf("ten");
    tap("ten");
    tap("今日不再提示");
    tap("确定");
    reply(YYHD_LUCK_DRAW_ID, 10);
    wait(2);
    requests<ActLotteryReq>();
    for (const double edge : {-55, 0, 55}) {
        tap(ten + Point{edge, 0});
        EXPECT_EQ(requests<ActLotteryReq>(), 0) << "ten more would cost as much again, without a question";
    }

    wait(1);
    tap("ten");
    reply(YYHD_LUCK_DRAW_ID, 10);
    wait(2);
    const Point again = placeOf("again");
    for (int i = 0; i < 12; ++i) {
        tap(again);
        wait(0.19);
    }
    reply(YYHD_LUCK_DRAW_ID, 10);
    wait(2);
    tap("ok");
    wait(1);
    EXPECT_FALSE(keepsSecret());
    requests<ActLotteryReq>();
    tap("ten");
    EXPECT_EQ(requests<ActLotteryReq>(), 1);
}

TEST_F(Draws, TheDailyWheelTurnsNoOftenerThanTheDayHasTurns) {
    choose(YYHD_DAILY_DRAW_ID);
    push(ActInfoRsp{.id = YYHD_DAILY_DRAW_ID, .param4 = 9});
    tap("ten");
    EXPECT_EQ(requests<ActLotteryReq>(), 0);
    push(ActInfoRsp{.id = YYHD_DAILY_DRAW_ID, .param4 = 10});
    tap("ten");
    EXPECT_EQ(requests<ActLotteryReq>(), 1);
}

TEST_F(Draws, AnUnknownPriceTierSellsNothing) {
    for (const ActivityId id : {YYHD_PARTS_EXPLORE_ID, YYHD_MILITARY_DRAW_ID}) {
        choose(id);
        for (const Int32 tier : {0, 4}) {
            push(ActInfoRsp{.id = static_cast<UInt32>(id), .param1 = tier, .param2 = 0});
            tap("one");
            tap("ten");
            EXPECT_FALSE(sees("金币抽奖") || sees("金币探索")) << id;
        }
        close("ActivityMod");
        settle();
    }
}

TEST_F(Draws, TheReelsShowTheRewardsOfTheLastPullOnly) {
    choose(YYHD_MILITARY_DRAW_ID);
    reply(YYHD_MILITARY_DRAW_ID, 1, 133);
    wait(8.5);  // the third reel has stopped, and its prizes are due
    reply(YYHD_MILITARY_DRAW_ID, 1, 111);
    wait(1.5);
    EXPECT_FALSE(sees("恭喜获得"));
    tap("machine");
    EXPECT_TRUE(sees("恭喜获得"));
}

TEST_F(Draws, WhoLeavesTheReelsSeesHisRewardsUnlessHeClosesTheWindow) {
    choose(YYHD_MILITARY_DRAW_ID);
    reply(YYHD_MILITARY_DRAW_ID, 1, 111);
    wait(1);
    tap("activity12011");
    EXPECT_TRUE(sees("恭喜获得"));
    wait(4);
    EXPECT_FALSE(sees("恭喜获得") || keepsSecret());

    tap("activity12012");
    reply(YYHD_MILITARY_DRAW_ID, 1, 111);
    close("ActivityMod");
    wait(1);
    EXPECT_FALSE(sees("恭喜获得") || keepsSecret());
}

TEST_F(Draws, TenPullsMayWinTwelveKindsOfGoods) {
    choose(YYHD_MILITARY_DRAW_ID);
    ActLotteryRsp won{.id = YYHD_MILITARY_DRAW_ID, .num = 10, .index = 111};
    for (const UInt32 unit : {11, 12, 13, 14}) {
        for (const UInt32 grade : {2, 3, 4}) won.itemList.push_back({unit * 1000000 + grade * 10000 + 1, 2});
    }
    push(won);
    tap("machine");
    wait(2);
    for (const ItemInfo& prize : won.itemList) EXPECT_TRUE(sees(itemTitle(prize.itemId))) << prize.itemId;
}

TEST_F(Draws, ARefilledBoxStaysItsFullTime) {
    choose(YYHD_PARTS_EXPLORE_ID);
    for (int draw = 0; draw < 2; ++draw) {
        reply(YYHD_PARTS_EXPLORE_ID, 1);
        wait(2);
        EXPECT_TRUE(sees("恭喜获得"));
    }
    wait(1);
    EXPECT_FALSE(sees("恭喜获得"));

    reply(YYHD_PARTS_EXPLORE_ID, 1);
    wait(0.5);
    tap(Point{320, 20});
    EXPECT_FALSE(sees("恭喜获得")) << "who has seen enough goes on";
}

TEST_F(Draws, ALateRankingOfAnotherActivityIsPassedOver) {
    silent("ActTopRankReq");
    open("DailyDrawRankMod", DailyDrawRankData{.actId = YYHD_QINLAO_ID, .index = 2});
    settle();
    const auto answer = [&](ActivityId id, Int16 index) {
        push(ActTopRankRsp{.id = static_cast<UInt32>(id),
                           .rankList = {{.name = "铁锚", .rank = 1}},
                           .selfRank = {.rank = 31},
                           .index = index});
    };
    answer(YYHD_DAILY_DRAW_ID, 2);
    answer(YYHD_QINLAO_ID, 1);
    EXPECT_FALSE(sees("铁锚"));
    answer(YYHD_QINLAO_ID, 2);
    EXPECT_TRUE(sees("铁锚"));
    EXPECT_TRUE(sees("30+"));
}

TEST_F(Draws, TheFirstChargeIsClaimedOnceByAnyNumberOfTaps) {
    silent("ActRewardDrawReq");
    open("FirstChargeMod");
    settle();
    push(ActInfoRsp{.detailList = {{.index = 1, .status = 1}}, .id = YYHD_FIRST_CHARGE_ID});
    tap("get");
    tap(placeOf("get"));
    EXPECT_EQ(requests<ActRewardDrawReq>(), 1);
    push(ErrCodeNotify{.code = 10002});
    tap("get");
    EXPECT_EQ(requests<ActRewardDrawReq>(), 1);
    push(ActRewardDrawRsp{.id = YYHD_ROLE_LEVEL_ID});
    EXPECT_FALSE(sees("已领取"));
    push(ActRewardDrawRsp{.id = YYHD_FIRST_CHARGE_ID});
    EXPECT_TRUE(sees("已领取"));
}

}  // namespace
}  // namespace ovri
