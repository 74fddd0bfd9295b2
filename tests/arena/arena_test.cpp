#include "ovri/manager/ArenaManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TroopManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/arenaModule/ArenaReportData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Chat.h"
#include "ovri/net/Proto/Fight.h"
#include "ovri/net/Proto/Player.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt32 TANK = 11010001;

/// The server answers nothing by itself.
class Arena : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        for (const char* name : {"Info", "Report", "Formation", "Challenge", "CleanCdTime", "BuyTimes", "Exchange",
                                 "ReadReport", "DelReport", "RankReward"})
            silent(join("Arena", name, "Req"));
    }

    static ArenaManager& arena() { return the<ArenaManager>(); }
    static Int64 self() { return *the<RoleManager>().getRoleId(); }
    void enter(ArenaInfoRsp info, const ArenaFormationRsp& formation = {{.unitList = {{1, TANK, 5}}}, 1}) {
        open("ArenaMod");
        info.arenaRank = {{1000, 7, "教官"}, {self(), 9, "anna"}};
        push(info);
        push(formation);
    }
    template <class Request>
    std::vector<Request> asked() {
        settle();
        return server().sent<Request>();
    }
};

TEST_F(Arena, AttemptsCostMoreEachTimeUpToTheLimitOfTheVipLevel) {
    cue("role", R"({"vip":3})");
    enter({.times = 0, .ttlTimes = 7});
    tap("challenge");
    EXPECT_TRUE(sees("花费14金币"));
    tap("确 定");
    EXPECT_THAT(asked<ArenaBuyTimesReq>(), SizeIs(1));
    push(ArenaBuyTimesRsp{10});
    EXPECT_TRUE(sees("1/10"));
    tap("buyTimes");
    EXPECT_TRUE(waitUntil([&] { return sees("已达上限"); }));
    EXPECT_THAT(asked<ArenaChallengeReq>(), IsEmpty());
}

TEST_F(Arena, AClearedCooldownChallengesTheRankThatWasTappedThoughItsRowHasChanged) {
    enter({.times = 1, .cdTime = 62});
    tap("challenge");
    EXPECT_TRUE(sees("花费2金币"));
    push(ArenaInfoRsp{.times = 1, .cdTime = 50, .arenaRank = {{2000, 3}}});
    tap("确 定");
    EXPECT_THAT(asked<ArenaCleanCdTimeReq>(), SizeIs(1));
    push(ArenaCleanCdTimeRsp{});
    EXPECT_THAT(asked<ArenaChallengeReq>(), ElementsAre(FieldsAre(7)));
    EXPECT_FALSE(sees("00分"));
}

TEST_F(Arena, TheLastSecondOfACooldownIsFreeAndADoubleTapChallengesOnce) {
    enter({.times = 2, .cdTime = 1});
    tap("challenge");
    tap("challenge");
    EXPECT_THAT(asked<ArenaChallengeReq>(), SizeIs(1));
}

TEST_F(Arena, AnUntouchedFormationIsQuestioned) {
    enter({.times = 1}, {{.unitList = {{1, TANK, 5}}}, 0});
    tap("challenge");
    EXPECT_THAT(asked<ArenaChallengeReq>(), IsEmpty());
    tap("确 定");
    EXPECT_THAT(asked<ArenaChallengeReq>(), SizeIs(1));
}

TEST_F(Arena, AnEmptyFormationLeadsToItsTab) {
    enter({.times = 1}, {});
    tap("challenge");
    EXPECT_TRUE(waitUntil([&] { return sees("请先设置竞技场阵型") && sees("最大战力"); }));
    EXPECT_THAT(asked<ArenaChallengeReq>(), IsEmpty());
}

TEST_F(Arena, AFormationThatComesLateFillsItsPage) {
    open("ArenaMod");
    tap("tab2");
    wait(0.5);
    const TroopManager& page = the<TroopMgrList>().of(ArmyPage::Plans);
    EXPECT_FALSE(page.canAttack());
    push(ArenaFormationRsp{{.unitList = {{1, TANK, 5}}}, 1});
    EXPECT_TRUE(waitUntil([&] { return page.canAttack(); }));
}

TEST_F(Arena, TheFightComesUpThoughThePlayerHasLeft) {
    enter({.times = 1});
    tap("challenge");
    close("ArenaMod");
    push(FightResV2{.result = 1});
    EXPECT_TRUE(waitUntil([] { return isOpen("FightMod"); }));
}

TEST_F(Arena, RepliesThatComeBeforeTheInfoChangeNothing) {
    push(ArenaExchangeRsp{5});
    push(ArenaBuyTimesRsp{6});
    push(ArenaCleanCdTimeRsp{});
    push(ArenaReadReportRsp{7});
    EXPECT_EQ(arena().getArenaInfo(), nullptr);
    EXPECT_THAT(asked<ArenaChallengeReq>(), IsEmpty());
    open("ArenaReportMod", TabData{2});
    wait(1);
    EXPECT_FALSE(isOpen("ArenaReportMod"));
}

TEST_F(Arena, TheRankRewardIsClaimedOnlyWhenDueAndAgainAfterARefusal) {
    enter({.rankReward = 2});
    tap("rewards");
    wait(1);
    EXPECT_TRUE(sees("未上榜"));
    tap(placeOf("claim"));
    EXPECT_THAT(asked<ArenaRankRewardReq>(), IsEmpty());

    tap("close");
    push(ArenaInfoRsp{.lastRank = 9});
    tap("rewards");
    tap("claim");
    tap("claim");
    push(ErrCodeNotify{10002});
    tap("claim");
    EXPECT_THAT(asked<ArenaRankRewardReq>(), SizeIs(2));
    push(ArenaRankRewardRsp{});
    EXPECT_TRUE(sees("已领取"));
}

TEST_F(Arena, OnlyGoodsThatTheScoreCoversAreTraded) {
    open("ArenaExchangeMod");
    EXPECT_FALSE(sees("168"));
    push(ArenaInfoRsp{.score = 168});
    wait(0.3);  // until the player can have seen the window
    tap(placeOf("trade", 1));
    tap(placeOf("trade", 2));
    EXPECT_THAT(asked<ArenaExchangeReq>(), ElementsAre(FieldsAre(1002)));
    push(ArenaExchangeRsp{0});
    EXPECT_TRUE(sees("我的积分：0"));
}

TEST_F(Arena, ReportsAreSortedFetchedOnceAndDeletedWithoutTheTopTen) {
    push(ArenaReportRsp{{{.id = 1, .challengeTime = 100, .readStatus = 1},
                         {.id = 2, .atkerName = "A", .challengeTime = 50},
                         {.id = 3, .defName = "B", .challengeTime = 200, .result = 1}},
                        {{.id = 4}}});
    open("ArenaEMailMod");
    wait(1);
    EXPECT_TRUE(sees("你挑战了B，挑战方战斗胜利") && sees("A挑战了你，挑战方战斗失败") && sees("未读：2"));
    tap("envelope");
    tap("envelope");
    push(ArenaReadReportRsp{3, {{.id = 3, .type = 1}}});
    close("ArenaReportMod");
    wait(1);
    EXPECT_TRUE(sees("未读：1"));
    tap("envelope");
    EXPECT_TRUE(isOpen("ArenaReportMod"));
    EXPECT_THAT(asked<ArenaReadReportReq>(), ElementsAre(FieldsAre(3)));

    push(ArenaDelReportRsp{0});
    EXPECT_THAT(arena().getPersonalReportList(), IsEmpty());
    EXPECT_EQ(arena().getTopTenReportNum(), 1);
}

TEST_F(Arena, AShareIsOneLinkWhateverTheNameAndAReaderCanOnlyLook) {
    const ArenaReportDetail report{.id = 70,
                                   .atkerId = 2000,
                                   .atkerName = "a#<b>",
                                   .defId = self(),
                                   .itemList = {{24000012, 1}},
                                   .powerTtl = 1234567,
                                   .reportType = 1};
    open("ArenaReportMod", ArenaReportData{report});
    wait(1);
    EXPECT_TRUE(sees("防守报告") && sees("竞技勋章"));
    tap("Operat");
    tap("World");
    settle();
    const auto said = standIn().chat.sent<ChatReq>();
    ASSERT_THAT(said, SizeIs(1));
    EXPECT_EQ(said[0].contentInfo.msg, join("<z>3#", self(), "#70#竞技场战报：被ab 挑战(1.23M战力报告)#</z>"));

    close("ArenaReportMod");
    push(ArenaShareReportRsp{report});
    wait(1);
    EXPECT_TRUE(sees("防守报告"));
    for (const char* hidden : {"竞技勋章", "删除", "操作", "写邮件", "回放"}) EXPECT_FALSE(sees(hidden)) << hidden;
}

using ArenaRules = GameTest;

TEST_F(ArenaRules, TheSavedFormationMayKeepUnitsThatHaveGoneSinceButGainsNone) {
    login("anna");
    auto& arena = the<ArenaManager>();
    const auto tanksAfterSaving = [&](Int16 slot, UInt32 amount) {
        arena.reqArenaFormationSettingReq({.id = 1, .unitList = {{slot, TANK, amount}}});
        wait(1);
        return arena.getFormationInfo().weaponUnits();
    };
    tanksAfterSaving(1, 5);
    World& world = *standIn().worlds.worldOf(*the<RoleManager>().getRoleId());
    world.pay(TANK, world.owned(TANK));
    EXPECT_THAT(tanksAfterSaving(2, 5), ElementsAre(FieldsAre(2, TANK, 5)));
    EXPECT_THAT(tanksAfterSaving(3, 6), ElementsAre(FieldsAre(2, TANK, 5)));
}

}  // namespace
}  // namespace ovri
