#include "ovri/data/GameDef.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/UIModule.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Player.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;
using namespace GameDef;

enum : UInt16 { OPEN, READY, TAKEN };

/// The activities that list steps, prizes or goods. The server answers nothing by itself.
class ActivityLists : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        for (const char* name : {"Info", "RewardDraw", "PmtpBuy", "CorpLvRank", "TopRank", "BlessRewardInfo"})
            silent(join("Act", name, "Req"));
    }

    void enter(ActInfoRsp details) {
        const UInt32 id = details.id;
        push(ActStateNotify{{.id = id, .status = 1, .num = 3}});
        if (isOpen("ActivityMod")) close("ActivityMod");
        open("ActivityMod", TabData{static_cast<int>(id)});
        push(details);
        server().sent();
    }
    template <class Request>
    std::vector<Request> asked() {
        settle();
        return server().sent<Request>();
    }
    static Node& window() { return getModule<UIModule>("ActivityMod")->getRoot(); }
};

ActInfoRsp stepsOf(ActivityId id, std::initializer_list<UInt16> statuses) {
    ActInfoRsp details{.id = static_cast<UInt32>(id)};
    for (UInt32 index = 1; const UInt16 status : statuses) details.detailList.push_back({index++, status});
    return details;
}

TEST_F(ActivityLists, AStepIsClaimedOnceAndThenShowsWhatTheServerSays) {
    enter(stepsOf(YYHD_ROLE_LEVEL_ID, {TAKEN, READY, OPEN}));
    tap("claim", 2);
    tap("claim", 2);
    EXPECT_THAT(asked<ActRewardDrawReq>(), ElementsAre(FieldsAre(YYHD_ROLE_LEVEL_ID, 2, 0, 0)));
    push(ActRewardDrawRsp{.id = YYHD_ROLE_LEVEL_ID, .index = 2, .info = {.index = 2, .status = TAKEN}});
    EXPECT_THAT(texts(), Contains("已领取").Times(2));
    EXPECT_EQ(the<ActivityManager>().rewardsWaiting(YYHD_ROLE_LEVEL_ID), 2);
}

TEST_F(ActivityLists, TheRailGivesEachStepTheSameLengthAndStopsAtItsEnd) {
    ActInfoRsp details = stepsOf(YYHD_CHONGZHI_GIFT_ID, {OPEN, OPEN, OPEN, OPEN, OPEN});
    enter(details);
    for (const auto& [gold, share] : {std::pair{7, 0.14}, {460, 0.4}, {710, 0.5}, {8400, 1.0}, {90'000, 1.0}}) {
        details.param2 = gold;
        push(details);
        const Picture& fill = *picturesNamed(window(), "image/activity/railFill").front();
        EXPECT_TRUE(fill.visible());
        EXPECT_NEAR(fill.height() / fill.parent()->height(), share, 0.001) << gold;
    }
    details.param2 = 6;
    push(details);
    EXPECT_FALSE(picturesNamed(window(), "image/activity/railFill").front()->visible());
}

TEST_F(ActivityLists, TheGrowthPlanIsBoughtAfterAQuestionAndCannotBeBoughtTwice) {
    enter(stepsOf(YYHD_GROWUP_ID, {OPEN}));
    tap("buy");
    EXPECT_TRUE(sees("488"));
    tap("取 消");
    EXPECT_THAT(asked<ActPmtpBuyReq>(), IsEmpty());
    tap("buy");
    tap("确 定");
    EXPECT_THAT(asked<ActPmtpBuyReq>(), SizeIs(1));
    push(ActPmtpBuyRsp{});
    EXPECT_TRUE(sees("已购买"));
    EXPECT_THAT(asked<ActInfoReq>(), ElementsAre(FieldsAre(YYHD_GROWUP_ID)));
}

TEST_F(ActivityLists, ASaleAsksForTheRoundedPriceAndEndsAtItsLimit) {
    ActInfoRsp details = stepsOf(YYHD_LIMIT_BUY_ID, {OPEN, OPEN, OPEN, OPEN});
    details.detailList[0].value = 1;  // all that may be bought
    enter(details);
    EXPECT_TRUE(sees("1/1"));
    tap("buy", 1);
    EXPECT_FALSE(sees("2240金币"));
    tap("buy", 4);
    EXPECT_TRUE(sees("21金币"));
    tap("确 定");
    EXPECT_THAT(asked<ActRewardDrawReq>(), ElementsAre(FieldsAre(YYHD_LIMIT_BUY_ID, 4, 0, 0)));
}

TEST_F(ActivityLists, ASecondTapDoesNotPayTwiceWhenNoQuestionIsAskedAnyMore) {
    enter(stepsOf(YYHD_PARTS_EVOLVE_ID, {OPEN}));
    tap("buy");
    tap("今日不再提示");
    tap("确 定");
    push(ActRewardDrawRsp{.id = YYHD_PARTS_EVOLVE_ID, .info = {.index = 1, .value = 1}});
    server().sent();
    wait(1);  // or the key near it would ask again
    tap("buy");
    tap("buy");
    EXPECT_THAT(asked<ActRewardDrawReq>(), SizeIs(1));
    push(ErrCodeNotify{});
    tap("buy");
    EXPECT_THAT(asked<ActRewardDrawReq>(), SizeIs(1));
}

TEST_F(ActivityLists, ANewListOfActivitiesRenewsTheOpenOne) {
    enter(stepsOf(YYHD_HONGBAO_CHARGE, {TAKEN}));
    push(ActStateListRsp{{{.id = YYHD_HONGBAO_CHARGE, .status = 1}}});
    EXPECT_THAT(asked<ActInfoReq>(), Contains(FieldsAre(YYHD_HONGBAO_CHARGE)));
}

TEST_F(ActivityLists, ARewardThatIsEarnedElsewhereReachesTheOpenPanel) {
    enter(stepsOf(YYHD_VIP_ZDY_ID, {OPEN, OPEN, OPEN}));
    for (const auto& [id, rewards, asks] : {std::tuple{YYHD_VIP_ZDY_ID, 4u, 1u},
                                            {YYHD_VIP_ZDY_ID, 4u, 0u},
                                            {YYHD_VIP_ZDY_ID, 3u, 0u},
                                            {YYHD_TANBAO_ID, 9u, 0u}}) {
        push(ActStateNotify{{.id = static_cast<UInt32>(id), .status = 1, .num = rewards}});
        EXPECT_THAT(asked<ActInfoReq>(), SizeIs(asks)) << id << " " << rewards;
    }
}

TEST_F(ActivityLists, TheVipLevelLimitsTheChests) {
    for (const auto& [vip, bought, left] :
         {std::tuple{0, 0, "0/0"}, {3, 12, "3/15"}, {3, 99, "0/15"}, {12, 0, "60/60"}, {13, 0, "0/0"}}) {
        cue("role", join(R"({"vip":)", vip, "}"));
        ActInfoRsp details = stepsOf(YYHD_VIP_CHEST_ID, {OPEN, OPEN, OPEN});
        details.detailList[1].value = bought;
        enter(details);
        tap("box2");
        EXPECT_TRUE(sees(left)) << vip << " " << bought;
    }
}

TEST_F(ActivityLists, AShorterLegionRankingLeavesNoOldRows) {
    enter(stepsOf(YYHD_TEAM_LEVEL_ID, {OPEN}));
    tap("ranking");
    push(ActCorpLvRankRsp{{{1, "铁血", 5, 30, 1}, {2, "远征", 5, 28, 2}}});
    EXPECT_TRUE(sees("远征"));
    push(ActCorpLvRankRsp{{{3, "孤星", 99, 7, 1}}});
    EXPECT_TRUE(sees("孤星"));
    EXPECT_FALSE(sees("远征"));
    EXPECT_FALSE(sees("28/"));
    EXPECT_THAT(texts(), Contains("7"));  // a level without a row has no limit
}

TEST_F(ActivityLists, ALegionRankingTakesOnlyTheAnswerForItsActivity) {
    open("ActivityCopyRankMod", static_cast<int>(YYHD_COPY_GAME_ID));
    push(ActTopRankRsp{.id = YYHD_DAILY_DRAW_ID, .rankList = {{1, "别处", 5, 30, 1}}});
    EXPECT_FALSE(sees("别处"));
    push(ActTopRankRsp{.id = YYHD_COPY_GAME_ID, .rankList = {{2, "铁血", 5, 1'130, 1}}, .selfRank = {.rank = 11}});
    EXPECT_TRUE(sees("铁血"));
    EXPECT_TRUE(sees("1.13K"));
    EXPECT_TRUE(sees("10+"));
}

TEST_F(ActivityLists, GatheredAmountsAreClaimedByTheirTier) {
    ActInfoRsp details{.id = YYHD_QINLAO_ID};
    details.detailList = {{1, 1, 23'500'000, {TAKEN, READY, OPEN, OPEN}}, {2, 0, 0, {OPEN, OPEN, OPEN, OPEN}}};
    details.rankDetailList = {{.index = 1, .status = READY, .value1 = "a#ff0000b"}};
    details.rankDetailList.resize(7);
    enter(details);
    EXPECT_TRUE(sees("a#ff0000b"));
    EXPECT_THAT(texts(), Contains("虚位以待").Times(4));  // there are only five resources
    tap("gathering2");
    EXPECT_TRUE(sees("2/4"));
    tap("look", 1);
    tap("claim", 2);
    EXPECT_THAT(asked<ActRewardDrawReq>(), ElementsAre(FieldsAre(YYHD_QINLAO_ID, 1, 2, 0)));
    details.detailList[0].subStatus[1] = TAKEN;
    push(ActRewardDrawRsp{.id = YYHD_QINLAO_ID, .index = 1, .info = details.detailList[0], .subIndex = 2});
    EXPECT_THAT(texts(), Contains("已领取").Times(2));
}

TEST_F(ActivityLists, TokensPayForAPackUpToItsLimitAndAnUnknownPackIsNotForSale) {
    ActInfoRsp details = stepsOf(YYHD_HONG_BAO_ID, {OPEN});
    details.param1 = 1;
    details.detailList[0].value = 5000;
    enter(details);
    tap("buy");
    EXPECT_TRUE(sees("300金币"));
    tap("取 消");
    details.param1 = 7;
    push(details);
    tap("buy");
    EXPECT_FALSE(sees("确 定"));
}

TEST_F(ActivityLists, SharedGiftsAreCollectedTogetherAlsoThoseThatExpire) {
    enter(stepsOf(YYHD_SHARE_GIFT_ID, {}));
    tap("collect");
    const auto in = [](int seconds) { return static_cast<UInt32>(now()) + seconds; };
    push(ActBlessRewardInfoRsp{{{4, 1, "林海", in(3), {{24000051, 1}}}, {9, 2, "北风", in(4000), {{24000049, 1}}}}});
    wait(5);
    EXPECT_TRUE(sees("--:--"));
    EXPECT_TRUE(sees("01时06分"));
    tap("collect");
    EXPECT_THAT(asked<ActBlessRewardDrawReq>(), ElementsAre(FieldsAre(ElementsAre(4, 9))));
    push(ActBlessRewardDrawRsp{});
    EXPECT_FALSE(sees("北风"));
}

TEST_F(GameTest, ANewcomerMeetsTheContestsOnceHeHasFoundHisFeet) {
    account = "new:ben";
    cue("pastTutorial");
    login("new:ben");
    const auto runs = [](ActivityId id) { return the<ActivityManager>().getActIconInfo(id) != nullptr; };
    EXPECT_TRUE(runs(ACTIVITY_ONLINE_ID));
    EXPECT_FALSE(runs(YYHD_ROLE_LEVEL_ID));
    cue("items", "[[20000007,6000]]");  // experience
    wait(1);
    EXPECT_TRUE(runs(YYHD_ROLE_LEVEL_ID));
    EXPECT_GE(the<ActivityManager>().rewardsWaiting(YYHD_ROLE_LEVEL_ID), 2) << "the levels on the way count, too";
}

}  // namespace
}  // namespace ovri
