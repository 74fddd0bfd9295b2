/*
 * Tests the commander's windows and the state behind them: buffs, energy, command level, honours,
 * ranks and renaming. `enter` prepares the role and opens a window, then replies are pushed or
 * buttons tapped, and the test looks at texts, role values or outgoing requests. Many cases are
 * about timing, such as a second tap before or just after the answer and replies for pages that
 * were never built.
 */
#include "ovri/data/CommanderTables.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/StoreManager.h"
#include "ovri/module/commanderModule/CommanderData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Research.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

class CommanderDetails : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    // The role is set before the window opens, so the window starts from these values. The last
    // line throws away what was sent so far, and later counts then cover the test's own taps
    // alone.
    void enter(const String& screen, const String& role = "{}") {
        cue("role", role);
        open(screen);
        wait(1);
        server().sent();
    }

    // A tip may come a little late, so it gets up to one second; when none is expected, that
    // second is waited out in full.
    bool hears(std::string_view tip) {
        return waitUntil([&] { return sees(tip); }, 1);
    }

    // Works from the server's clock, which the end times are given in. Negative seconds are fine
    // too: the unsigned sum wraps around to the earlier moment.
    UInt32 inSeconds(int seconds) { return static_cast<UInt32>(serverTime()) + seconds; }
    CommanderManager& commander() { return the<CommanderManager>(); }
};

// Groups 201 to 209 stay listed even when they are empty; others, such as 100 and 217, appear with
// a buff and go with it.
TEST_F(CommanderDetails, BuffsReplaceThoseOfTheirGroupAndOnlyTheUsualGroupsStayListed) {
    const std::vector<Int32> usual{201, 202, 203, 204, 205, 206, 207, 208, 209};
    push(PlayerBuffChangeNotify{{.id = 1201, .count = 1}});
    EXPECT_EQ(commander().getBuffTypeList(), usual);

    push(PlayerBuffInfoRsp{{{.id = 2401}, {.id = 2402}, {.id = 1801}, {.id = 7}}});
    // A second info reply adds to the first and does not replace it: 2402 is still found
    // afterwards. It is found by asking for 2401 because both share a group, where the later one
    // took over.
    push(PlayerBuffInfoRsp{{{.id = 1101}}});
    EXPECT_THAT(commander().getBuffTypeList(), ElementsAre(100, 201, 202, 203, 204, 205, 206, 207, 208, 209, 217));
    EXPECT_THAT(commander().getSkillBuffInfo(2401), Pointee(Field(&BuffInfo::id, 2402u)));

    // The unknown id 7 is removed along with the rest and must do no harm.
    for (const UInt32 id : {1101, 1801, 2402, 7}) push(PlayerBuffRemoveNotify{id});
    EXPECT_EQ(commander().getBuffTypeList(), usual);
    EXPECT_FALSE(commander().getBuffInfoByType(204));
}

TEST_F(CommanderDetails, ABuffCountsDownAlsoWithoutATotalAndANewerOneStartsAnew) {
    enter("GainMod");
    // The total is 0 here, so the countdown has to rest on the end time alone and must not divide
    // by the total.
    push(PlayerBuffAddNotify{{.id = 1501, .time = inSeconds(5), .totalTime = 0}});
    EXPECT_TRUE(sees("05秒"));
    push(PlayerBuffChangeNotify{{.id = 1501, .time = inSeconds(20), .totalTime = 20}});
    // 20 - 8.1 leaves 11.9 seconds, which are shown rounded up as 12. After 13 more the end has
    // passed and the countdown is gone.
    wait(8.1);
    EXPECT_TRUE(sees("12秒"));
    wait(13);
    EXPECT_FALSE(sees("秒"));
}

// The price follows the number of purchases already made: 0 gives 5, 1 gives 10, 12 gives 65.
// Numbers below or beyond the table take its first or last row, so there is a row for any of these
// counts.
TEST_F(CommanderDetails, EnergyGetsDearerUpToTheLastRow) {
    for (const auto& [bought, cost] : {std::pair{-1, 5}, {0, 5}, {1, 10}, {12, 65}, {13, 65}, {99, 65}}) {
        EXPECT_THAT(commander().getBuyEnergyCfg(bought), Pointee(Field(&NengLiangCfg::cost, cost))) << bought;
    }
}

TEST_F(CommanderDetails, TheEnergyCountdownGoesWhenItIsOverdue) {
    constexpr Int32 ENERGY = 6, LAST_REFILL = 91;
    enter("CommanderMod");
    // The last refill lies so far back that only a few seconds are left. The text is compared
    // without its last digit, as a second may pass before the check.
    push(PlayerAttrNotify{.attrList = {{ENERGY, 3}, {LAST_REFILL, inSeconds(-1795)}}});
    EXPECT_TRUE(sees("3/20(00m0"));
    wait(7);
    // Asks for the whole text "3/20", so a bracket with a stale or negative time would fail.
    EXPECT_THAT(texts(), Contains("3/20"));
}

TEST_F(CommanderDetails, ADoubleTapPaysOnceAndARefusalFreesTheButton) {
    const auto upgrades = [](int count) { return Contains(StartsWith("CaptainUpgradeReq")).Times(count); };
    cue("items", "[[24000002,5]]");
    enter("CommanderMod");
    // Without an answer the first upgrade stays open, and the second tap has to be held back by
    // the window or manager itself.
    silent("CaptainUpgradeReq");
    tap("upgradeCommand");
    tap("upgradeCommand");
    settle();
    EXPECT_THAT(server().sent(), upgrades(1));

    push(CaptainUpgradeRsp{.result = 2});
    EXPECT_TRUE(hears("升级失败"));
    tap("upgradeCommand");
    settle();
    // One request again, not two, because the earlier check already took the first from the list.
    EXPECT_THAT(server().sent(), upgrades(1));
}

// The first purchase turns the question off for the day. After that no dialog stands between two
// taps, so the second one 0.15 seconds later must be stopped in another way.
TEST_F(CommanderDetails, ADoubleTapBuysOnceThoughTheQuestionIsNoLongerAsked) {
    enter("CommanderMod", R"({"jinBi":90000,"nengLiang":1})");
    tap("buyEnergy");
    tap("今日不再提示");
    tap("确 定");
    wait(1);
    const Point key = placeOf("buyEnergy");
    server().sent();
    tap(key);
    wait(0.15);
    tap(key);
    wait(0.5);
    EXPECT_THAT(server().sent(), Contains(StartsWith("PlayerBuyEnergyReq")).Times(1));
}

TEST_F(CommanderDetails, ADoubleTapWithTheLastBooksDoesNotGoOnToPayGold) {
    // Gives exactly the books that the step from 3 to 4 costs. After the first tap none are left,
    // and the second must not bring up the message that books are missing.
    cue("bag", join("[[24000002,", row<TongShuaiCfg>(4)->xiaohaodaoju, "]]"));
    enter("CommanderMod", R"({"dengJi":20,"tongShuai":3})");
    const Point key = placeOf("upgradeCommand");
    tap(key);
    wait(0.15);
    tap(key);
    wait(0.5);
    EXPECT_FALSE(sees("统帅书不足"));
}

// Command goes from 4 to 5 and brings 2 more troops. It then equals the role level of 5, so the
// next tap must not send a request.
TEST_F(CommanderDetails, CommandRisesWithTroopsAndPowerButNotAboveTheRoleLevel) {
    cue("items", "[[24000002,5]]");
    enter("CommanderMod", R"({"dengJi":5,"tongShuai":4,"zhanDouLi":100})");
    const int troops = the<RoleManager>().record().daiBing;
    tap("upgradeCommand");
    wait(5);
    EXPECT_EQ(the<RoleManager>().record().daiBing, troops + 2);
    EXPECT_GT(the<RoleManager>().getPower(), 100);
    server().sent();
    tap(placeOf("upgradeCommand"));
    settle();
    EXPECT_THAT(server().sent(), Not(Contains(StartsWith("CaptainUpgradeReq"))));
}

TEST_F(CommanderDetails, TellsThePrestigeOfAnHonourThatWasAwarded) {
    enter("CommanderMod");
    // Neither a refusal nor an accepted reply for the unknown type 99 may announce an honour.
    push(PlayerDecorateRsp{.result = 0, .type = 1});
    push(PlayerDecorateRsp{.result = 1, .type = 99});
    EXPECT_FALSE(hears("授勋成功"));
    push(PlayerDecorateRsp{.result = 1, .type = 1});
    EXPECT_TRUE(hears("授勋成功，声望+"));
}

// The pushed reply holds only a result, so what was bought must be remembered from the request.
// The renaming window needs both the card 24000098 and result 1; the case that opens it comes
// last.
TEST_F(CommanderDetails, OnlyABoughtRenameCardLeadsToRenaming) {
    enter("CommanderMod");
    silent("MallBuyItemReq");
    for (const auto& [item, result, renames] :
         {std::tuple{24000001, 1, false}, {24000098, 0, false}, {24000098, 1, true}}) {
        the<StoreManager>().reqBuyItems(item, 1);
        push(MallBuyItemRsp{.result = static_cast<decltype(MallBuyItemRsp::result)>(result)});
        wait(1);
        EXPECT_EQ(isOpen("InstallNameMod"), renames) << item << " " << result;
    }
}

// The merit is there from the start and the level is what is lacking, so each level gained brings
// the next rank.
TEST_F(CommanderDetails, MeritAndLevelTogetherBringAPromotionWithItsTroops) {
    enter("CommanderMod", R"({"junGong":20000,"dengJi":23})");
    World& world = standIn().worlds.of("anna");
    for (const auto& [rank, troops] : {std::pair{"军衔：上士", 15}, {"军衔：军士长", 20}}) {
        // Read anew in each round, as the experience needed changes with the level.
        world.give(20000007, world.role.jingYanMax);  // the experience of one level
        world.tellChanges();
        settle();
        EXPECT_TRUE(sees(rank));
        // The shares of command and prosperity stay at 50 through both rounds; only the level's
        // row and the rank's 15 or 20 change the sum.
        const int ofCommandAndProsperity = 38 + 12;
        EXPECT_EQ(the<RoleManager>().record().daiBing,
                  row<ShengJiCfg>(world.role.dengJi)->daiBing + ofCommandAndProsperity + troops);
    }
}

TEST_F(CommanderDetails, TheRankWindowFollowsThePlayerButKeepsTheRankThatHeReads) {
    enter("GradeMod", R"({"junXian":3,"shiQi":10000,"junGongNow":380})");
    // Turns from the player's rank 3 to rank 4. News about morale or merit must update the figures
    // without turning back, while a new rank of 6 does move the page on.
    tap("right");
    push(PlayerAttrNotify{.attrList = {{Attribute::MORALE, 1000}, {104, 777}}});
    EXPECT_TRUE(sees("+777"));
    EXPECT_TRUE(sees(the<RoleManager>().getMoraleKey()->name));
    EXPECT_TRUE(sees(the<RoleManager>().getJunXianCfg(4)->name));
    push(PlayerAttrNotify{.attrList = {{Attribute::RANK, 6}}});
    EXPECT_FALSE(sees(the<RoleManager>().getJunXianCfg(4)->name));
    tap("tab2");
    // Morale is counted in hundredths of a percent: 8750 is 87.5%.
    push(PlayerAttrNotify{.attrList = {{Attribute::MORALE, 8750}}});
    EXPECT_TRUE(sees("87.5%"));
}

// Each round opens the window on another tab, so the remaining pages do not exist yet when replies
// meant for them arrive. These must pass without an error.
TEST_F(CommanderDetails, LateRepliesPassOverPagesThatWereNeverShown) {
    for (const int tab : {1, 2, 3}) {
        open("CommanderMod", CommanderData{.index = tab});
        wait(1);
        push(CaptainUpgradeRsp{.result = 1});
        push(ChipSkillUpgradeRsp{.id = 62000001, .lv = 13});
        push(ChipSkillActivateRsp{.id = 62000008, .pos = 2});
        push(ChipAuraActivateRsp{110001});
        push(PlayerSkillResetRsp{});
        EXPECT_THAT(takeErrors(), IsEmpty()) << tab;
        close("CommanderMod");
        wait(2);
    }
}

}  // namespace
}  // namespace ovri
