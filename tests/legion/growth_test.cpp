// Donations, the legion's buildings, its welfare and its spoils of war.

#include "ovri/core/request.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/manager/donations.h"
#include "ovri/module/screens.h"
#include "ovri/module/teamModule/AllotData.h"
#include "ovri/module/teamModule/legionBuildings.h"
#include "ovri/module/teamModule/technology.h"
#include "ovri/net/Proto/CorpsLife.h"
#include "ovri/util/findBy.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;

// Checks how a legion grows and what it hands out, at two depths. The first fixture pushes server
// messages into the client's model and reads the computed donation or technology back. The second
// logs in to a test server, opens windows and taps them, then judges by the texts on screen and by
// the requests that reached the server. Reading the sent requests also empties their list, so a
// test that counts them first has to discard what opening a window caused.
class LegionGrowthRules : public RoleTest {};

TEST_F(LegionGrowthRules, TheNextDonationCostsMoreUntilTheDayIsUsedUp) {
    struct Case {
        UInt16 kind, made;
        UInt32 key;
        Int64 cost;
        Int32 gain;
        bool isLeft;
    };
    // The key is kind * 1000 plus the number of the next donation: five made of kind 1 lead to
    // 1006. Once the day is used up the last row stays, so 30 made still give 1030 and six of kind
    // 4 still give 4006, and just isLeft tells the difference.
    for (const auto& [kind, made, key, cost, gain, isLeft] : {Case{1, 0, 1001, 5, 1, true},
                                                              {1, 5, 1006, 10, 2, true},
                                                              {1, 30, 1030, 30, 6, false},
                                                              {4, 5, 4006, 40000000, 6, true},
                                                              {4, 6, 4006, 40000000, 6, false}}) {
        push(CorpsLvDonateInfoRsp{{{kind, made}}});
        push(CorpsTechInfoRsp{.donateVarList = {{kind, made}}});
        for (const DonationTo to : {DonationTo::Level, DonationTo::Technology}) {
            const Donation next = nextDonation(to, kind);
            EXPECT_EQ(std::tuple(next.key, next.cost[1], next.gain, next.isLeft), std::tuple(key, cost, gain, isLeft));
        }
    }
}

TEST_F(LegionGrowthRules, ATechnologyShowsItsFirstAndItsLastLevel) {
    const ShownTechnology unraised(1);
    EXPECT_EQ(unraised.description(), "命中增加1%");
    EXPECT_EQ(unraised.needed, 100);
    EXPECT_FALSE(unraised.isAllowed);

    // Technology 1 stands at level 5 under a hall of level 6, so it may rise. Technology 2 has
    // reached its last level: the 70 points sent with it are shown as 0, and the need stays at
    // 3000. An unknown id yields an empty title instead of failing.
    push(CorpsTechInfoRsp{.lv = 6, .techInfoList = {{1, 5, 70}, {2, 30, 70}}});
    const ShownTechnology raised(1), complete(2), unknown(99);
    EXPECT_EQ(std::tuple(raised.experience, raised.needed, raised.isAllowed), std::tuple(70, 600, true));
    EXPECT_EQ(std::tuple(complete.experience, complete.needed, complete.isComplete), std::tuple(0, 3000, true));
    EXPECT_EQ(unknown.title(), "");
}

class LegionGrowth : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        cue("legion", R"({"post":2})");
        settle();
    }

    // The second allows for the window's own requests, which are then thrown away so that later
    // checks see just what the test itself causes.
    void show(std::string_view screen, const LoadData& data = {}) {
        open(screen, data);
        wait(1);
        server().sent();
    }
};

TEST_F(LegionGrowth, AccountsInOneLegionHelpEachOtherOnce) {
    constexpr UInt16 CENTRE = 101;
    // Anna's world belongs to the server, so it can still be read after she has logged out and
    // Bert plays.
    World& anna = standIn().worlds.of("anna");
    const auto timeLeft = [&] { return findBy(anna.buildings, &BuildData::id, CENTRE)->leftTime; };
    request(BuildUpgrateReq{.id = CENTRE, .type = 1});
    wait(1);
    the<TeamManager>().reqCorpsHelp(CENTRE, TeamManager::HELP_BUILDING);
    wait(1);
    the<LoginManager>().backToLogin();
    wait(2);

    login("bert");
    cue("legion", "{}");
    const auto isCalling = [&] {
        the<TeamManager>().reqCorpsHelpInfo();
        wait(1);
        return findBy(the<TeamManager>().getHelpList(), &TeamHelpInfo::playerId, anna.roleId) != nullptr;
    };
    ASSERT_TRUE(isCalling());
    const auto before = timeLeft();
    the<TeamManager>().reqCorpsHelpOther(anna.roleId, CENTRE);
    wait(1);
    // Help takes off at least 60 seconds. The clock also runs during the waits, hence a bound and
    // not an equality.
    EXPECT_LE(timeLeft() + 60, before);
    EXPECT_FALSE(isCalling());
}

TEST_F(LegionGrowth, ADoubleTapDonatesOnce) {
    show("TeamDonateMod");
    // Without an answer the first donation stays pending, and the client itself has to hold back
    // the second tap.
    silent("CorpsLvDonateReq");
    tap("give", 2);
    tap("give", 2);
    settle();
    EXPECT_THAT(server().sent(), Contains(HasSubstr("CorpsLvDonateReq")).Times(1));
}

TEST_F(LegionGrowth, AKindThatWasShortCanBeGivenOnceThePlayerHasIt) {
    cue("role", R"({"jinBi":0,"tie":0})");
    show("TeamDonateMod");
    // The window is open already and must follow the new stock without being opened again.
    cue("role", R"({"jinBi":0,"tie":10000})");
    settle();
    tap("give", 2);
    settle();
    EXPECT_THAT(server().sent(), Contains(HasSubstr("CorpsLvDonateReq")));
}

TEST_F(LegionGrowth, TheHallsNeverPassTheLegionAndOnlyLeadersRaiseThem) {
    push(CorpsInfoRsp{.corpsLv = 4, .conTtl = 5000});
    push(CorpsWelfareInfoRsp{.level = 4});
    // Both halls already stand at the legion's level 4, so one more level would pass it.
    push(CorpsTechInfoRsp{.lv = 4});
    for (const auto& [building, tip] : {std::pair{TeamManager::TECHNOLOGY_HALL, "科技大厅不能超过军团等级"},
                                        {TeamManager::WELFARE_HOUSE, "福利处不能超过军团等级"}}) {
        askToRaise(building);
        wait(0.3);
        EXPECT_TRUE(sees(tip));
    }
    cue("legion", R"({"post":3})");
    settle();
    askToRaise(TeamManager::LEGION_HALL);
    wait(0.3);
    EXPECT_TRUE(sees("只有军团长和副军团长可以操作"));
}

/// The list of spoils is replaced whenever welfare is told anew, also under an open allotment.
TEST_F(LegionGrowth, TheAmountToAllotIsAlwaysTheNewestOne) {
    constexpr Int32 ITEM = 24000002;
    push(CorpsWelfareInfoRsp{.level = 1, .warRewardList = {{ITEM, 12}}});
    show("RewardAllotMod", AllotData{.itemId = ITEM});
    // The item moves from first to second place and from 12 to 2 pieces. A window that kept a
    // position or an old entry would show the wrong amount.
    push(CorpsWelfareInfoRsp{.level = 1, .warRewardList = {{24000007, 3}, {ITEM, 2}}});
    EXPECT_TRUE(sees("剩余数量：2"));
    tap("allot");
    wait(0.5);
    EXPECT_TRUE(sees("剩余可分配：2"));
    // The spoils vanish while the question is open, so the amount has to be checked again on
    // confirming.
    push(CorpsWelfareInfoRsp{.level = 1});
    tap("sure");
    wait(0.5);
    EXPECT_TRUE(sees("没有可分配的数量了"));
    EXPECT_THAT(server().sent(), Not(Contains(HasSubstr("CorpsRewardAssignReq"))));
}

/// Before the list of members comes, the rows are those of the last opening.
TEST_F(LegionGrowth, EachOpeningAllotsItsOwnSpoils) {
    push(CorpsWelfareInfoRsp{.level = 1, .warRewardList = {{24000002, 12}, {24000007, 3}}});
    show("RewardAllotMod", AllotData{.itemId = 24000002});
    close("RewardAllotMod");
    // With no list of members coming, the rows of the first opening remain, and they must offer 3
    // pieces and not the former 12.
    silent("CorpsMemberListReq");
    show("RewardAllotMod", AllotData{.itemId = 24000007});
    EXPECT_TRUE(sees("剩余数量：3"));
    tap("allot");
    wait(0.5);
    EXPECT_TRUE(sees("剩余可分配：3"));
}

/// The server would charge for another level.
TEST_F(LegionGrowth, ALevelIsRaisedOnceAndAtThePriceThatWasAsked) {
    push(CorpsInfoRsp{.corpsLv = 4, .conTtl = 5000});
    silent("CorpsLvUpReq");
    server().sent();
    askToRaise(TeamManager::LEGION_HALL);
    wait(0.5);
    EXPECT_TRUE(sees("400"));
    // The level was raised while the question stood open. Its price of 400 (5000 - 4600) no longer
    // holds, so the question has to go.
    push(CorpsLvUpRsp{.lv = 5, .buildType = TeamManager::LEGION_HALL, .conTtl = 4600});
    wait(0.5);
    EXPECT_FALSE(sees("400"));
    the<TeamManager>().reqCorpsLvUpReq(TeamManager::LEGION_HALL);
    // The first request is still unanswered, so this one must not leave.
    the<TeamManager>().reqCorpsLvUpReq(TeamManager::LEGION_HALL);
    settle();
    EXPECT_THAT(server().sent(), Contains(HasSubstr("CorpsLvUpReq")).Times(1));
}

TEST_F(LegionGrowth, ExpulsionClosesEverythingAndAnnouncesNothing) {
    show("TeamWelfareMod");
    show("RewardAllotMod", AllotData{.itemId = 24000002});
    show("TeamDonateMod");
    push(CorpsLvDonateRsp{.dType = 2, .times = 6});
    push(CorpsKickoutNotify{});
    wait(1);
    for (const char* screen : {"TeamWelfareMod", "RewardAllotMod", "TeamDonateMod"}) {
        EXPECT_FALSE(isOpen(screen)) << screen;
    }
    // Closing the windows must not make them ask for legion data that the player no longer has a
    // right to.
    EXPECT_THAT(server().sent(), Each(Not(HasSubstr("Corps"))));
    // A counter that arrives after the expulsion must not bring the badge back.
    push(CorpsCopyCounterRsp{.curCount = 5, .totalCount = 5});
    EXPECT_EQ(the<TeamManager>().copyRed(), 0);
}

}  // namespace
}  // namespace ovri
