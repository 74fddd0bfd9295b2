/*
 * Checks how generals are drawn, raised and appointed, partly by calling the table functions
 * directly and partly through the windows of a logged-in client. In the window tests the fixture
 * pushes the server's records first, opens the window on them and lets it settle. The test then
 * taps, pushes replies and looks at the texts on screen or at the requests that reached the
 * server. Reading those requests also empties the record, so a count covers what has happened
 * since the last look.
 */
#include "ovri/data/SkillTables.h"
#include "ovri/data/generalDraw.h"
#include "ovri/data/generalGrowth.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/UIManager.h"
#include "ovri/module/commanderListModule/GeneralData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/General.h"
#include "ovri/util/TimeFormat.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;

class GeneralGrowth : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    // General 2 joins the one under test so that lists have a second entry to offer. Reload makes
    // a window that is still open from an earlier call start again with the new data, and the last
    // line throws away the requests that opening it caused.
    void show(const char* screen, const String& json, const GeneralInfo& general) {
        push(GeneralInfoRsp{{general, {.id = 2, .lv = 1, .qual = 1}}});
        open(screen, LoadData::fromJson(json), IfOpen::Reload);
        wait(2);
        server().sent();
    }

    void showDraw(const GeneralDrawPrizesRsp& record) {
        cue("building", R"({"id":108,"type":12,"lv":26})");
        push(record);
        open("CommanderListMod");
        wait(2);
        tap("tab2");
        wait(1);
    }

    // Settles first so that a request still on its way is counted. The match is by prefix: a bare
    // name counts any body, while a name followed by JSON pins the fields too.
    std::size_t sent(std::string_view request) {
        settle();
        return std::ranges::count_if(server().sent(), [&](const String& line) { return line.starts_with(request); });
    }
};

TEST_F(GeneralGrowth, GemDrawsStopGettingDearerAndResetsFollowTheHighestRowWithinTheVipLevel) {
    // A negative number of draws done costs the same as none, 50,000.
    for (const auto& [done, price] : {std::pair{-3, 50'000}, {0, 50'000}, {3, 20'000'000}, {5, 60'000'000}}) {
        EXPECT_EQ(drawPrice(DrawType::Gems, done).amount, price) << done;
    }
    // VIP 2 gets the same 2 resets as VIP 1: a level without a row of its own falls back on the
    // highest row below it.
    for (const auto& [vip, resets] : {std::pair{0, 1}, {1, 2}, {2, 2}, {5, 3}, {7, 4}, {15, 9}}) {
        EXPECT_EQ(poolResetsGranted(vip), resets) << vip;
    }
    // VIP 1 grants 2 resets. With one used the next costs 90; with both used there is no price,
    // which is nullopt and not zero.
    EXPECT_EQ(poolResetPrice(1, 1), 90);
    EXPECT_EQ(poolResetPrice(2, 1), std::nullopt);
}

TEST_F(GeneralGrowth, TheCountdownEndsAtTheServersNextMidnightWhateverTheDeviceSays) {
    // The moment passed in lies 90 seconds before a midnight about three days away from now(), so
    // 90 can only come out if the argument is what counts.
    EXPECT_EQ(getZeroLeftTime(getZeroTime(now() + 3 * DAY) - 90), 90);
}

TEST_F(GeneralGrowth, UnknownPrizesAreLeftOutAndOnlyACritGlows) {
    // The ids 0, 99 and -1 have no prize behind them and stand among known ones, so skipping them
    // must not cost the rest their tiles.
    showDraw({.prizeIdList = {0, 99, -1, 16, 1, 2, 3, 4, 5, 6}});
    EXPECT_THAT(texts(), Contains("100"));
    // Prize 99 would show its 7777 in a shortened form, hence the search for "7.77". Prize 16
    // brings 200 instead of its usual 100 and is the one crit, so a single glow is expected for
    // the two prizes that are shown.
    push(GeneralDrawRsp{.drawType = 3, .prizes = {{99, 7777}, {16, 200}, {0, 1}, {21, 6}}});
    wait(1);
    EXPECT_THAT(texts(), AllOf(Contains("200"), Contains("6"), Not(Contains(HasSubstr("7.77")))));
    EXPECT_THAT(picturesNamed(layer(LAYER::FRAME_LAYER), "image/commanderList/draw_glow"), SizeIs(1));
}

TEST_F(GeneralGrowth, ANewDayWithAnEmptyPoolClearsTheOldOneAndBringsItsFreeDraw) {
    showDraw({.prizeIdList = {16}});
    // The tab stays open and nothing waits after the push, so the message itself has to redraw the
    // pool, even though its list of ids is empty.
    push(GeneralDrawPrizesRsp{.jinbiFreeTimes = 1});
    EXPECT_THAT(texts(), AllOf(Not(Contains("100")), Contains(HasSubstr("免"))));
}

TEST_F(GeneralGrowth, APickFromTheListOrTheDetailsReachesOnlyTheArmyPageThatAsked) {
    std::vector<std::pair<Int64, int>> picks;
    // Listens for army page 3 alone; a pick made for page 1 must not turn up here.
    ear().addEvent(EventName::ARMY_SELECT_COMMANDER.of(3),
                   [&](const GeneralPick& pick) { picks.emplace_back(pick.id, pick.loc); });
    // General 1 is already in the list that the page hands over, so the pick falls on general 2,
    // with the page's loc 4.
    show("CommanderListMod", R"({"index":2,"list":[1],"page":3,"loc":4})", {.id = 1, .lv = 1, .qual = 1});
    tap("pick");
    for (const int page : {3, 1}) {
        show("CommanderDetailMod", join(R"({"id":1,"InData":{"index":2,"loc":5,"page":)", page, "}}"),
             {.id = 1, .lv = 1, .qual = 1});
        tap("pick");
    }
    EXPECT_THAT(picks, ElementsAre(Pair(2, 4), Pair(1, 5)));
}

TEST_F(GeneralGrowth, ASecondTapDrawsNothingWhileTheFirstWaits) {
    showDraw({.prizeIdList = {1}});
    // Without an answer the first draw is still pending when the second tap comes.
    silent("GeneralDrawReq");
    for (int taps = 0; taps < 2; ++taps) {
        tap("draw1");
        wait(1);
    }
    EXPECT_EQ(sent("GeneralDrawReq"), 1u);
}

TEST_F(GeneralGrowth, TheQualityWindowFollowsTheRepliesForItsOwnGeneralAndClosesAtTheTop) {
    show("QualUpSuccessMod", R"({"id":1})", {.id = 1, .lv = 1, .qual = 1});
    // A reply for general 2 must leave general 1's window at the cap of quality 1, which is level
    // 4. His own reply moves it to level 10, and quality 6, the top, closes it.
    push(GeneralUpQualRsp{.id = 2, .qual = 6});
    EXPECT_TRUE(sees("上限：4级"));
    push(GeneralUpQualRsp{.id = 1, .qual = 4});
    EXPECT_TRUE(sees("上限：10级"));
    push(GeneralUpQualRsp{.id = 1, .qual = 6});
    EXPECT_FALSE(isOpen("QualUpSuccessMod"));
}

TEST_F(GeneralGrowth, ACivilGeneralOfHigherQualityBringsTheProsperityThatHeShows) {
    cue("items", "[[24000028,20],[24000085,1],[24000002,1],[24000001,10]]");
    cue("generals", R"([{"id":6,"lv":1,"qual":1}])");
    // Taken before the raise, so that the test depends on the gain of 20 and not on the player's
    // starting value.
    const int before = the<RoleManager>().record().fanRongMax;
    open("QualUpSuccessMod", GeneralRef{6});
    wait(1);
    EXPECT_TRUE(sees("繁荣度：+20"));
    tap("raise");
    EXPECT_TRUE(waitUntil([&] { return the<RoleManager>().record().fanRongMax == before + 20; }));
}

TEST_F(GeneralGrowth, SkillRowsAreClampedAndASkillWithoutRowsCannotBeRaised) {
    // Level 0 is lifted to row 1 and level 200 is cut to the last row, 12.
    EXPECT_EQ(skillStep(65000001, 0)->lvl, 1);
    EXPECT_EQ(skillStep(65000001, 200)->lvl, 12);
    // The first skill of the table serves as one without step rows: its cost reads 0/0, and having
    // enough of nothing must not let a request out.
    show("SkillLvUpMod", join(R"({"id":)", rows<SkillCfg>().front().id, R"(,"pos":1,"commanderId":1})"),
         {.id = 1, .lv = 1, .qual = 1});
    EXPECT_TRUE(sees("0/0"));
    tap(placeOf("raise"));
    EXPECT_EQ(sent("GeneralUpSkillReq"), 0u);
}

TEST_F(GeneralGrowth, ACappedSkillSaysWhetherQualityWouldHelp) {
    const String slot = R"({"id":65000001,"pos":1,"commanderId":1})";
    // Level 2 is as far as quality 1 lets the skill go, so the text points to quality. At level 12
    // with quality 6 nothing is left to raise, and the text says so.
    show("SkillLvUpMod", slot, {.id = 1, .lv = 1, .qual = 1, .skill = {{1, 2}}});
    EXPECT_TRUE(sees("提升军官品质后"));
    show("SkillLvUpMod", slot, {.id = 1, .lv = 1, .qual = 6, .skill = {{1, 12}}});
    EXPECT_TRUE(sees("已达到最高等级"));
}

TEST_F(GeneralGrowth, ALevelTakesTheNextRowsAmountAndExactlyThatIsEnough) {
    // Going from level 1 to 2 costs 4 of the item. Owning exactly 4 sends one request, owning 3
    // sends none, which fixes the comparison at its boundary.
    for (const auto& [owned, requests] : {std::pair{4, 1u}, {3, 0u}}) {
        cue("items", join("[[24000023,", owned, "]]"));
        silent("GeneralUpgradeReq");
        show("CommanderDetailMod", R"({"id":1})", {.id = 1, .lv = 1, .qual = 1});
        EXPECT_TRUE(sees(join(owned, "/4")));
        tap("levelUp");
        EXPECT_EQ(sent("GeneralUpgradeReq"), requests);
        // Delivers by hand the reply that was held back, before the next round puts the general
        // back to level 1.
        push(GeneralUpgradeRsp{.id = 1, .lv = 2});
    }
}

TEST_F(GeneralGrowth, APostInABuildingThatIsGoneCanStillBeLeft) {
    // Status 9999 names a building that the player does not have; the request must still carry
    // that number as buildId.
    show("CommanderDetailMod", R"({"id":6})", {.id = 6, .lv = 1, .qual = 1, .status = 9999});
    tap("dismiss");
    EXPECT_EQ(sent(R"(GeneralAppointReq {"id":6,"buildId":9999,"apType":1})"), 1u);
}

}  // namespace
}  // namespace ovri
