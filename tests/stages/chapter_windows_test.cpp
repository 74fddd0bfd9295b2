/*
 * The tests look at the chapter window and at the legion's copies, after pushing chapters,
 * counters and levels as the server would. Much of what they check is state that changes under an
 * open window, such as a counter that becomes visible or a list that is dropped and sent again.
 * LegionCopies::receive() sends the copies and the attacks left together, since claims depend on
 * the first and fights on the second.
 */
#include "ovri/event/EventName.h"
#include "ovri/module/ModuleManager.h"
#include "ovri/net/Proto/Fight.h"
#include "tests/stages/StagesTest.h"

namespace ovri {
namespace {

using namespace testing;

class ChapterWindow : public StagesTest {};

TEST_F(ChapterWindow, RatesAChapterInThirdsAndShowsARewardThatWaits) {
    // The chapter has 36 stars, so a new third begins at 12, 24 and 36. Eleven stages with one
    // star give 11 and no rating. Eleven with three give 33, which is still two, and it takes 12 *
    // 3 to reach three.
    for (const auto& [won, stars, rating] : {std::tuple{11, 1, 0}, {12, 1, 1}, {12, 2, 2}, {11, 3, 2}, {12, 3, 3}}) {
        cue("role", R"({"dengJi":1})");
        settle();
        reach(1, won, stars);
        open("ChapterMod", {}, IfOpen::Reload);
        EXPECT_THAT(picturesOf(node("chapter1")), Contains("common/star_on.png").Times(rating)) << won * stars;
        EXPECT_EQ(node("chapter1").find("reward")->shown(), rating > 0);
    }
}

TEST_F(ChapterWindow, AChapterOpensByLevelAndPredecessorOrByHavingBeenPassed) {
    cue("role", R"({"dengJi":1})");
    settle();
    // Chapters 1 and 2 are passed and 3 is not. At level 1 the third stays shut for its level,
    // while the second opens because it was passed before.
    reach(3, 0);
    open("ChapterMod");
    EXPECT_TRUE(sees("6级解锁"));
    tap("chapter3");
    wait(0.3);
    EXPECT_FALSE(isOpen("BattleMod"));
    tap("chapter2");
    wait(0.3);
    EXPECT_TRUE(isOpen("BattleMod"));
}

TEST_F(ChapterWindow, CountsAttemptsOnItsTabOnlyAfterTheFirstChapter) {
    reach(1, 0);
    open("ChapterMod");
    // The tab shows the sum over the types: 70 + 7 + 0 = 77. The counts aren't sent again after
    // the first chapter ends, so they must be kept while hidden.
    push(ChapterCountRsp{{{.curCount = 70, .typeId = 2}, {.curCount = 7, .typeId = 3}, {.typeId = 4}}});
    EXPECT_THAT(texts(), Not(Contains("77")));
    push(ChapterFinishNotify{.chapterId = 1});
    EXPECT_THAT(texts(), Contains("77"));
}

TEST_F(ChapterWindow, OpensWhereThePlayerStandsAndLeadsBackToWhereHeWas) {
    cue("role", R"({"dengJi":80})");
    settle();
    reach(6, 1);
    const auto isInView = [](std::string_view chapter) {
        const Node* cell = layer(static_cast<int>(LAYER::FRAME_LAYER)).find(chapter);
        // A cell that doesn't exist counts as out of view, as does one whose centre lies beyond
        // the screen.
        return cell && Rect{0, 0, screenSize().width, screenSize().height}.contains(cell->worldBox().centre());
    };
    open("ChapterMod");
    wait(0.5);
    EXPECT_TRUE(isInView("chapter6") && !isInView("chapter9"));
    close("ChapterMod");  // as if a task had led to the map
    openMap(2);
    tap("close");
    wait(0.5);
    // The map of chapter 2 was opened last, and that outweighs chapter 6, where the player stands.
    EXPECT_TRUE(isInView("chapter2") && !isInView("chapter6"));
    close("ChapterMod");
    // A chapter of another kind, so the window has to find the right list as well as the right
    // place in it.
    openMap(1001);
    tap("close");
    wait(0.5);
    EXPECT_TRUE(isInView("chapter1001"));
}

class LegionCopies : public StagesTest {
protected:
    /// The first `killed` copies of the first chapter hold their rewards.
    void receive(int killed, UInt16 attacks) {
        CorpsChapterInfo chapter{.chapterId = 2000};
        for (int index = 0; index < killed; index++)
            chapter.copyList.push_back({.id = 20001 + index, .state = 2, .hisState = 1});
        push(CorpsChapterInfoRsp{{chapter}});
        push(CorpsCopyCounterRsp{.curCount = attacks, .totalCount = 5});
    }
};

TEST_F(LegionCopies, AskBeforeAClaimOnlyWhenItCostsContribution) {
    // Unanswered claims leave the reward in place, so the box on the map can still be tried after
    // the button for all.
    silent("CorpsCopyRewardReq");
    silent("CorpsCopyGetAllRewardReq");
    for (const int killed : {1, 3}) {
        receive(killed, 5);
        const bool costs = killed == 3;
        open("JTChapterMod");
        tap("claimAll");
        // A count compared with a bool: one request when the claim is free, none while the
        // question about its cost is open.
        EXPECT_EQ(sent("CorpsCopyGetAllRewardReq"), !costs);
        if (costs) tap("取消");
        openMap(2000);
        tap(join("box", 20000 + killed));
        EXPECT_EQ(sent("CorpsCopyRewardReq"), !costs);
        EXPECT_EQ(sees("消耗10军团贡献领取奖励？"), costs);
        close("BattleMod");
    }
}

TEST_F(LegionCopies, EveryFightCostsAnAttackAndTheLastOneEndsTheDay) {
    receive(0, 1);
    openMap(2000);
    int chosen = 0;
    ear().addEvent(EventName::GUIDE_CLICK_BATTLE, [&] { chosen++; });
    EXPECT_TRUE(sees("今日攻击次数：1/5"));
    tap("stage20001");
    wait(0.3);
    close("ArmyMod");
    // Two lost fights are reported with one attack left. The counter has to stop at 0 and not pass
    // below it.
    for (int fights = 0; fights < 2; fights++) push(FightSweepRsp{.result = 2});
    EXPECT_TRUE(sees("今日挑战次数：0/5"));
    tap("stage20001");
    wait(0.3);
    EXPECT_TRUE(sees("今日挑战次数已用完"));
    // The second tap gave a tip and no event, so the guide doesn't take a refused stage for a
    // chosen one.
    EXPECT_EQ(chosen, 1);
}

TEST_F(LegionCopies, AnOpenMapFollowsTheDailyReload) {
    receive(2, 5);
    openMap(2000);
    reach(1, 0);  // which drops the legion's chapters
    // Two copies were finished, so this one would be next, but its data is gone. The tap must find
    // nothing to open until receive() sends the list anew.
    tap("stage20003");
    wait(0.3);
    EXPECT_FALSE(isOpen("ArmyMod"));
    receive(0, 5);
    EXPECT_FALSE(node("box20001").shown());
    EXPECT_TRUE(node("stage20001").shown());
}

}  // namespace
}  // namespace ovri
