/*
 * The tests drive the map of a chapter through its whole cycle: choosing a stage, fighting,
 * crediting the win and showing it. A win is stored when the answer arrives, but the map shows it
 * after BATTLE_PASS, and many tests look at the time between the two. The FightManager remembers
 * which stage was asked for, since an answer is built here without a stage id. Animations and
 * guides follow in steps, so the waits are part of what is checked.
 */
#include "ovri/event/EventName.h"
#include "ovri/manager/ArenaManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/module/chapterModule/BattleModule.h"
#include "ovri/net/Proto/Fight.h"
#include "ovri/net/Proto/Player.h"
#include "tests/stages/StagesTest.h"

namespace ovri {
namespace {

using namespace testing;

class StageMap : public StagesTest {
protected:
    static BattleModule& window() { return *getModule<BattleModule>("BattleMod"); }
    // 0 is the left end of the map, and scrolling to the right makes it negative, down to -1469.
    static double offset() { return node("strip").x(); }
    static bool hasFocus(Int64 stage) { return node(join("cell", stage)).find("focus")->shown(); }
    static int litStars(Int64 stage) { return picturesNamed(node(join("cell", stage)), "star_effect").size(); }

    // The tap on a stage opens ArmyMod. Closing it keeps the stage chosen without a fight being
    // asked for.
    void choose(Int64 stage) {
        window().clickBattle(stage);
        close("ArmyMod");
    }

    /// As a sweep wins it, without a replay.
    void win(Int64 stage, int stars) {
        // The choice has to come first, because the reply goes to the stage that was chosen.
        choose(stage);
        FightSweepRsp reply{.result = 1};
        reply.fightReward.star = stars;
        push(reply);
    }

    /// With a new client, since the old one holds rows.
    void replaceTable(const String& name, const String& rows) {
        // The old tables are cleared once the new file is in place and before SetUp() logs in
        // again. Listeners and chapters belong after this call, as they would be lost with the old
        // client.
        shutDown();
        install(join("res/config/", name, ".json"), rows);
        tables().clear();
        SetUp();
    }
};

TEST_F(StageMap, BringsTheNextStageToTheMiddleAsFarAsTheMapAllows) {
    // The middle of the screen is at 320. After one win the stage lies at 238 and the map can't go
    // right of 0. After three it lies at 505, so -185 brings it to 320. After fourteen the map
    // stops at -1469 and leaves the stage at 521.
    for (const auto& [won, x, focusX] : {std::tuple{1, 0, 238}, {3, -185, 320}, {14, -1469, 521}}) {
        reach(2, won);
        openMap(2);
        EXPECT_EQ(offset(), x) << won;
        EXPECT_EQ(window().getScreenFocusPos().x, focusX) << won;
    }
    // The map stood at its right end. Asking for the place of a given stage scrolls there first,
    // so the place returned holds for the map as it now is.
    EXPECT_EQ(window().getScreenFocusPos(1404), (Point{320, 250 + 110}));
    EXPECT_EQ(offset(), -185);
}

TEST_F(StageMap, ADragFromAStageScrollsToTheEndsUnlessTheMapIsLocked) {
    reach(1, 0);
    openMap(1);
    // Neither the drag that begins on a stage nor the tap on a closed one may count as a choice.
    ear().addEvent(EventName::GUIDE_CLICK_BATTLE, [] { ADD_FAILURE(); });
    drag(placeOf("stage1301"), placeOf("stage1301") + Point{200, 0}, 0.2);
    EXPECT_EQ(offset(), 0);
    tap("stage1302");  // closed
    wait(0.3);
    // Three times 600 is more than the 1469 available, so the end has to stop it. The slant of 100
    // checks that the map doesn't move up or down.
    for (int times = 0; times < 3; times++) drag({620, 800}, {20, 700}, 0.2);
    EXPECT_EQ(node("strip").position(), (Point{-1469, 0}));
    the<WorldManager>().lockMap(true);
    drag({20, 800}, {620, 800}, 0.2);
    EXPECT_EQ(offset(), -1469);
}

TEST_F(StageMap, ClosesToTheChapterWindowOnlyWhenAChapterWasChosen) {
    // Closing leads to the chapters when a chapter was given without the flag. With no chapter, or
    // with the flag set, it just closes.
    for (const auto& [data, toChapters] : {std::pair{BattleData{}, false}, {{1, true}, false}, {{1}, true}}) {
        open("BattleMod", data);
        tap("close");
        EXPECT_FALSE(isOpen("BattleMod"));
        EXPECT_EQ(isOpen("ChapterMod"), toChapters);
    }
    // A chapter without a row opens no map at all.
    openMap(999);
    EXPECT_FALSE(isOpen("BattleMod"));
}

TEST_F(StageMap, AWeakPlayerWhoLeavesLeavesTheCampaign) {
    reach(2, 0);
    cue("role", R"({"zhanDouLi":1})");
    // Opened beneath the map, so that leaving has two windows to close and not just the one in
    // front.
    open("ChapterMod");
    openMap(2);
    window().clickBattle(1401);
    tap("提升战力");
    EXPECT_FALSE(isOpen("BattleMod") || isOpen("ChapterMod") || isOpen("ArmyMod"));
}

TEST_F(StageMap, TheBackKeyTakesTheWarningBack) {
    reach(2, 0);
    cue("role", R"({"zhanDouLi":1})");
    openMap(2);
    window().clickBattle(1401);
    wait(0.5);
    // Back answers the question with neither of its buttons: no army, no advice on power, and the
    // map stays.
    back();
    wait(0.5);
    EXPECT_FALSE(sees("提升战力") || isOpen("ArmyMod") || isOpen("PowerUpMod"));
    EXPECT_TRUE(isOpen("BattleMod"));
}

TEST_F(StageMap, AFightThatItDidNotAskForIsNeitherShownNorCredited) {
    reach(1, 0);
    openMap(1);
    // No stage is chosen at this point. Below, 1301 is chosen but no fight was requested, and a
    // choice alone must not claim an answer either.
    push(FightSweepRsp{.result = 1});
    choose(1301);
    push(FightResV2{.result = 1});
    EXPECT_FALSE(isOpen("FightMod"));
    EXPECT_FALSE(the<ChapterManager>().isBattlePass(1, 1301));
}

TEST_F(StageMap, ALateAnswerCreditsTheStageThatWasFought) {
    reach(1, 1, 1);
    openMap(1);
    silent("FightReq");
    choose(1301);
    the<FightManager>().reqFight(1301, {});
    // The choice moves on while the fight for 1301 is still open. Crediting the present choice
    // would give the three stars to 1302.
    choose(1302);
    FightResV2 reply{.result = 1};
    reply.fightReward.star = 3;
    push(reply);
    EXPECT_EQ(the<ChapterManager>().getBattleStar(1, 1301), 3);
    EXPECT_FALSE(the<ChapterManager>().isBattlePass(1, 1302));
}

TEST_F(StageMap, WhoLeavesItBeforeTheAnswerStillSeesHisFightAndKeepsTheWin) {
    reach(1, 0);
    openMap(1);
    silent("FightReq");
    the<FightManager>().reqFight(1301, {});
    close("BattleMod");
    // The map is closed by now, so neither the replay nor the credit may depend on it.
    push(FightResV2{.result = 1});
    EXPECT_TRUE(isOpen("FightMod"));
    EXPECT_TRUE(the<ChapterManager>().isBattlePass(1, 1301));
}

TEST_F(StageMap, NewsOfSomethingElseDoesntSwallowAFight) {
    reach(1, 0);
    silent("FightReq");
    the<FightManager>().reqFight(1301, {});
    // This code doesn't concern the fight, which has to stay pending. Code 10002 in the next test
    // does end one.
    push(ErrCodeNotify{12206});
    push(FightResV2{.result = 1});
    EXPECT_TRUE(isOpen("FightMod"));
    EXPECT_TRUE(the<ChapterManager>().isBattlePass(1, 1301));
}

TEST_F(StageMap, AnArenaFightAfterARefusedOneWinsNoStage) {
    reach(1, 0);
    silent("FightReq");
    silent("ArenaChallengeReq");
    the<FightManager>().reqFight(1301, {});
    push(ErrCodeNotify{10002});
    EXPECT_FALSE(the<FightManager>().isFighting());
    the<ArenaManager>().reqArenaChallengeReq(1);
    // The arena answers with the same message as a stage. If the refused request for 1301 were
    // still remembered, this win would go to it.
    push(FightResV2{.result = 1});
    EXPECT_FALSE(the<ChapterManager>().isBattlePass(1, 1301));
}

TEST_F(StageMap, FollowsAReloadButKeepsAPassThatIsStillToBeShown) {
    reach(1, 0);
    openMap(1);
    // No pass is waiting to be shown, so the open map takes over stars and focus at once.
    reach(1, 1, 2);
    EXPECT_EQ(litStars(1301), 2);
    EXPECT_FALSE(hasFocus(1301));
    EXPECT_TRUE(hasFocus(1302));

    silent("FightReq");
    the<FightManager>().reqFight(1302, {});
    push(FightResV2{.result = 1});
    // The reload already contains the win of 1302. Moving the focus now would give away the result
    // before the fight has been seen, so it waits for BATTLE_PASS.
    reach(1, 2);
    EXPECT_FALSE(hasFocus(1303));
    close("FightMod");
    dispatchEvent(EventName::BATTLE_PASS.of(1302));
    wait(3);
    EXPECT_TRUE(hasFocus(1303));
}

TEST_F(StageMap, TwoTapsBuyAttemptsOnce) {
    openMap(1000);
    silent("ChapterCountBuyReq");
    tap("buy_count");
    tap("确定");
    // The first purchase is still unanswered, so not even the question may appear. The answer
    // below makes the button work again.
    tap("buy_count");
    EXPECT_FALSE(sees("确 定"));
    EXPECT_EQ(sent("ChapterCountBuyReq"), 1);
    push(ChapterCountBuyRsp{});
    tap("buy_count");
    EXPECT_TRUE(sees("确 定"));
}

TEST_F(StageMap, APassLightsTheStarsAndHandsTheFocusOnEvenAfterAReload) {
    reach(5, 3);
    openMap(5);
    // The second list replaces the data from which the map was built, so the pass has to find its
    // stage in the new one.
    reach(5, 3);
    win(1704, 2);
    EXPECT_FALSE(isOpen("FightMod"));
    // The win is stored, but the side stage that it opens stays hidden until the event.
    EXPECT_FALSE(node("cell1714").shown());

    // Empties the list of sounds, so that two stars mean exactly two sounds below.
    sounds();
    dispatchEvent(EventName::BATTLE_PASS.of(1704));
    wait(0.7);
    EXPECT_EQ(litStars(1704), 1);
    EXPECT_TRUE(node("cell1714").shown());
    wait(0.7);
    EXPECT_THAT(sounds(), Contains(EndsWith("star.mp3")).Times(2));
    // The old stage has given up the focus and the next hasn't got it yet, as the map is still
    // gliding.
    EXPECT_FALSE(hasFocus(1704) || hasFocus(1705));
    drag({100, 800}, {600, 800}, 0.1);  // during the glide
    wait(1);
    EXPECT_TRUE(hasFocus(1705));
    // The drag during the glide had no effect, and 1705 ends in the middle.
    EXPECT_EQ(offset(), 320 - node("cell1705").x());
    EXPECT_THAT(picturesOf(node("cell1704")), Contains(HasSubstr("green_line")));

    // The player has moved the map himself. Improving a stage that was passed before must raise
    // its stars without pulling the map back.
    drag({100, 800}, {200, 800}, 0.1);
    const double dragged = offset();
    win(1704, 3);
    dispatchEvent(EventName::BATTLE_PASS.of(1704));
    wait(3);
    EXPECT_EQ(litStars(1704), 3);
    EXPECT_EQ(offset(), dragged);
    // A second pass must not add another set of effects to a focus that is already there.
    EXPECT_THAT(node("cell1705").find("focus")->children(), SizeIs(2));
}

TEST_F(StageMap, TheLastPassNamesTheNextChapter) {
    // One level below what the next chapter needs. With 14 of 15 stages won, 1415 is the last, and
    // its pass has to name that chapter and level.
    the<RoleManager>().setRoleData({.dengJi = 5});
    reach(2, 14);
    openMap(2);
    win(1415, 3);
    dispatchEvent(EventName::BATTLE_PASS.of(1415));
    wait(1.7);
    EXPECT_TRUE(sees("升到6级开启“沙海追击”"));
}

TEST_F(StageMap, AFirstPassStartsItsGuideOnceAndLetsThePlayerGo) {
    // Each pair holds a stage and the guide that its first pass starts.
    replaceTable("YinDaogongnengCfg", R"([{"id": 3, "gongneng": [[1705, 510], [1714, 520]]}])");
    close("GuideMod");
    std::vector<int> guides;
    ear().addEvent(EventName::ADD_GUIDE, [&](const GuideStart& guide) { guides.push_back(guide.id); });
    reach(5, 4);
    openMap(5);
    // Both stages are won twice, so the last two rounds are repeats and must start no guide.
    for (const Int64 stage : {1705, 1714, 1705, 1714}) {
        const bool first = guides.size() < 2;
        win(stage, 1);
        dispatchEvent(EventName::BATTLE_PASS.of(stage));
        const double before = offset();
        drag({100, 800}, {120, 800}, 0.1);
        // While a guide is on its way the drag of 20 leaves the map in place. In a repeated round
        // it moves it.
        EXPECT_EQ(offset() == before, first) << stage;
        wait(3);
    }
    EXPECT_THAT(guides, ElementsAre(510, 520));
    EXPECT_THAT(picturesOf(node("cell1714")), Contains(HasSubstr("zhixian_pass")));
}

TEST_F(StageMap, WhoHasLeftItIsGuidedOnceHeHasSeenHisFight) {
    replaceTable("YinDaogongnengCfg", R"([{"id": 3, "gongneng": [[1705, 520]]}])");
    std::vector<int> guides;
    ear().addEvent(EventName::ADD_GUIDE, [&](const GuideStart& guide) { guides.push_back(guide.id); });
    reach(5, 4);
    openMap(5);
    silent("FightReq");
    the<FightManager>().reqFight(1705, {});
    close("BattleMod");
    push(FightResV2{.result = 1});
    // No map is open to send BATTLE_PASS, so the end of the replay has to start the guide. Doing
    // it on the answer would cover the fight.
    EXPECT_THAT(guides, IsEmpty());
    close("FightMod");
    wait(1);
    EXPECT_THAT(guides, ElementsAre(520));
}

TEST_F(StageMap, TheGuideOfAStageWaitsUntilTheChipThatWasWonHasBeenRead) {
    replaceTable("YinDaogongnengCfg", R"([{"id": 3, "gongneng": [[1705, 520]]}])");
    std::vector<int> guides;
    ear().addEvent(EventName::ADD_GUIDE, [&](const GuideStart& guide) { guides.push_back(guide.id); });
    reach(5, 4);
    openMap(5);
    win(1705, 1);
    dispatchEvent(EventName::BATTLE_PASS.of(1705));
    // The chip's window opens during the pass. Three seconds are enough for the guide in other
    // tests, so its absence here is due to that window.
    dispatchEvent(EventName::SKILL_XINPIAN_TIPS, 24300001);
    wait(3);
    EXPECT_THAT(guides, IsEmpty());
    close("GetSkillChipMod");
    wait(1);
    EXPECT_THAT(guides, ElementsAre(520));
}

TEST_F(StageMap, APassLeavesANewPlayerToHisCourse) {
    replaceTable("YinDaogongnengCfg", R"([{"id": 3, "gongneng": [[1705, 510]]}])");
    // A course is already under way. Guide 510 is due for this stage but must not take its place.
    the<GuideManager>().saveCurGuideId(12);
    reach(5, 4);
    openMap(5);
    win(1705, 1);
    dispatchEvent(EventName::BATTLE_PASS.of(1705));
    wait(3);
    EXPECT_EQ(the<GuideManager>().getCurGuideId(), 12);
}

TEST_F(StageMap, SideStagesThatLeadInACircleStandOnce) {
    // 1714 names itself as its own side stage. Following these links without noting the stages
    // already placed would never end.
    replaceTable("ZhanYiCfg", R"([{"id": 1701, "zhangjie_id": 5, "zhixian_id": 1714},
        {"id": 1714, "zhangjie_id": 5, "is_zhixian": 1, "qianzhi_id": 1701, "zhixian_id": 1714}])");
    reach(5, 1);
    openMap(5);
    EXPECT_TRUE(node("cell1714").shown());
}

TEST_F(StageMap, OnlyAReachedAndUnclaimedStarRewardCanBeClaimed) {
    reach(1, 4);
    openMap(1);
    answer("ChapterStarRewardReq", "ChapterStarRewardRsp", R"({"index":1,"chpId":1})");
    // Four stages with three stars make 12, enough for the first box but not for the second. The
    // third round finds the first box already claimed.
    for (const auto& [box, claims] : {std::pair{"box2", 0}, {"box1", 1}, {"box1", 0}}) {
        tap(box);
        tap(placeOf("claim"));
        EXPECT_EQ(sent("ChapterStarRewardReq"), claims) << box;
        settle();
        // The window closes after a claim that worked. Otherwise it stays, and the tap beside it
        // clears the way for the next round.
        EXPECT_EQ(sees("副本奖励"), claims == 0) << box;
        tap({320, 900});
    }
    EXPECT_THAT(picturesOf(node("box1")), ElementsAre("box_open_1.png"));
}

TEST_F(StageMap, TwoTapsClaimAStarRewardOnce) {
    reach(1, 4);
    openMap(1);
    silent("ChapterStarRewardReq");
    tap("box1");
    tap("领取奖励");
    // The first claim is unanswered, so the box still counts as unclaimed, and the pending request
    // itself has to block the second tap.
    tap("领取奖励");
    EXPECT_EQ(sent("ChapterStarRewardReq"), 1);
}

TEST_F(StageMap, AnExplorationWithoutACounterSellsNothing) {
    // A kind of chapter for which no counter has been sent and no purchase is offered.
    replaceTable("ZhangJieCfg", R"([{"id": 1000, "leixing": 9}])");
    reach(1000, 0);
    openMap(1000);
    tap("buy_count");
    EXPECT_THAT(textsOf(*node("buy_count").parent()), Not(Contains(HasSubstr("/"))));
    EXPECT_FALSE(sees("购买"));
    // The counter now arrives and is shown, but that alone doesn't put attempts on sale.
    push(ChapterCountNotify{{.curCount = 2, .typeId = 9, .totalCount = 5}});
    EXPECT_TRUE(sees("次数：2/5"));
    tap("buy_count");
    EXPECT_FALSE(sees("购买"));
}

TEST_F(StageMap, ShowsAChipThatWasWon) {
    openMap(1);
    dispatchEvent(EventName::SKILL_XINPIAN_TIPS, 24300001);
    EXPECT_TRUE(isOpen("GetSkillChipMod"));
}

}  // namespace
}  // namespace ovri
