/*
 * Checks how ChapterManager joins the server's answers with the config tables into chapter lists,
 * stage states, stars and attempts. Tests push a server message or report a battle, then read the
 * manager back and compare the events collected in heard, which holds those named to listenTo.
 * Copies builds on the same fixture for the legion's chapters, whose copies carry defenders and
 * rewards to claim.
 */
#include "ovri/data/ItemTables.h"
#include "ovri/data/ModelTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Player.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;
using namespace EventName;

class Chapters : public RoleTest {
protected:
    // The base has to be set up before the role can be changed. Level 1 keeps the lists short
    // until a test raises it.
    void SetUp() override {
        RoleTest::SetUp();
        role().setRoleData({.dengJi = 1});
    }

    static ChapterManager& campaign() { return the<ChapterManager>(); }
    static BattleInfo won(UInt32 id, UInt16 stars = 3) { return {.battleId = id, .battleStar = stars, .isPass = 1}; }
    // Fixes the battle type and the result at 1; for a defeat or another type, call updateBattle
    // directly.
    static void win(Int64 chapter, Int64 stage, int stars) { campaign().updateBattle(1, chapter, stage, 1, stars); }

    /// A letter for each stage: passed, focused, open, or a dot for a closed one.
    static String road(Int64 chapter) {
        String letters;
        // The order of the tests decides the letter: a stage that is both focused and open shows
        // f, a passed and open one p. The chapter must be known to the manager, since the result
        // is dereferenced at once.
        for (const StageEntry& stage : campaign().getChapterInfo(chapter)->battleList)
            letters += stage.focus ? 'f' : stage.battle.isPass ? 'p' : stage.open ? 'o' : '.';
        return letters;
    }
};

TEST_F(Chapters, TheTablesNameOnlyWhatExistsAndTheMainLineGrowsEvenly) {
    Int64 power = 0;
    for (const ZhangJieCfg& chapter : rows<ZhangJieCfg>()) {
        // Positions are looked up by the index of the stage, so both lists need the same length.
        EXPECT_EQ(chapter.zhanyi.size(), chapter.zhanyi_pos.size()) << chapter.id;
        for (const int tier : {1, 2, 3}) {
            for (const auto [item, count] : chapter.starReward(tier)) EXPECT_TRUE(row<DaoJbiaoCfg>(item)) << item;
        }
        for (const Int64 id : chapter.zhanyi) {
            const auto* stage = row<ZhanYiCfg>(id);
            // An ASSERT, because the lines below use the row. The null check stands first for the
            // same reason.
            ASSERT_TRUE(stage && stage->zhangjie_id == chapter.id && row<MoXingCfg>(stage->moxing_id)) << id;
            EXPECT_GT(ChapterManager::getUnitListHp(ChapterManager::getBattleMonster(id)), 0) << id;
            for (const StageDrop& drop : stage->jiangli) EXPECT_TRUE(row<DaoJbiaoCfg>(drop.id)) << drop.id;
            if (chapter.leixing != ZhangJieCfg::MAIN_LINE || stage->isSideStage() || stage->Boss) continue;
            // The exchange yields the previous stage's power and stores this one's, so each main
            // stage is compared with the one before it. Equal values pass; side stages and bosses
            // are skipped above and leave the stored value alone.
            EXPECT_GE(stage->zhanli, std::exchange(power, stage->zhanli)) << id;
        }
    }
}

TEST_F(Chapters, WhatTheServerLeavesOutIsMadeUpAsFarAsTheLevelReaches) {
    // An empty answer still gives a list: at level 1 the first chapter with its focus on the first
    // stage, and the second shown but closed.
    push(ChapterListRsp{});
    EXPECT_THAT(campaign().getChapterList(), ElementsAre(1, 2));
    EXPECT_THAT(campaign().getExploreList(), ElementsAre(1002, 1001, 1000));
    EXPECT_EQ(road(1), "f...........");
    EXPECT_EQ(road(1101), "f..");
    EXPECT_TRUE(campaign().isChapterOpen(1));
    EXPECT_FALSE(campaign().isChapterOpen(2));

    role().setRoleData({.dengJi = 6});
    // 1302 came without a pass and is merely open; the focus goes to 1303, the first stage not in
    // the answer. 999 belongs to no stage of the chapter and adds no letter.
    push(ChapterListRsp{{{.chapterId = 3}, {.chapterId = 1, .battleList = {won(1301), {.battleId = 1302}, won(999)}}}});
    EXPECT_THAT(campaign().getChapterList(), ElementsAre(1, 3, 4));
    EXPECT_EQ(road(1), "pof.........");
    // Being in the server's answer is not enough to open a chapter.
    EXPECT_FALSE(campaign().isChapterOpen(3));
}

TEST_F(Chapters, FinishingAChapterOpensTheNextAndExtendsTheLine) {
    push(ChapterListRsp{});
    role().setRoleData({.dengJi = 3});
    listenTo({UPDATE_CHAPTER_COUNTER});
    // Chapter 9 is not in the line, so nothing changes, although the level now reaches further.
    // Only the finish of chapter 1 adds the third chapter, and with a single event.
    push(ChapterFinishNotify{.chapterId = 9});
    EXPECT_THAT(campaign().getChapterList(), ElementsAre(1, 2));
    push(ChapterFinishNotify{.chapterId = 1});
    EXPECT_THAT(campaign().getChapterList(), ElementsAre(1, 2, 3));
    EXPECT_TRUE(campaign().isChapterOpen(2));
    EXPECT_THAT(heard, SizeIs(1));
}

TEST_F(Chapters, AWinKeepsTheBestStarsAndHandsTheFocusOn) {
    push(ChapterListRsp{});
    StageFocus next;
    ear().addEvent(CHAPTER_UPDATE_NEXT_BATTLE_ID.of(1301), [&](const StageFocus& focus) { next = focus; });
    listenTo({CHAPTER_UPDATE_BATTLE, EXPLORE_CHAPTER_UPDATE_BATTLE, UPDATE_BATTLE_PASS});
    // A defeat, another battle type and an unknown chapter must all pass without an event.
    campaign().updateBattle(1, 1, 1301, 0, 3);
    campaign().updateBattle(2, 1, 1301, 1, 3);
    win(9, 2101, 3);
    EXPECT_THAT(heard, IsEmpty());

    win(1, 1301, 2);
    EXPECT_EQ(next.id, 1302);
    EXPECT_EQ(next.pos, row<ZhangJieCfg>(1)->zhanyi_pos[1]);
    // A poorer second win leaves the two stars standing.
    win(1, 1301, 1);
    EXPECT_EQ(campaign().getBattleStar(1, 1301), 2);
    // 900 stars count as three, which makes 2 + 3 = 5 for the chapter.
    push(ChapterBattleInfoNotify{.chapterId = 1, .battleId = 1302, .battleInfo = won(1302, 900)});
    EXPECT_EQ(road(1), "ppf.........");
    EXPECT_EQ(campaign().getGainTotalStar(1), 5);

    // In a finished chapter a win no longer hands the focus on, so 1303 turns to p and 1304 gets
    // no f.
    push(ChapterFinishNotify{.chapterId = 1});
    heard.clear();
    win(1, 1303, 3);
    win(1000, 10001, 3);
    win(1100, 11021, 3);
    EXPECT_EQ(road(1), "ppp.........");
    // Three wins, five events: the main stage gives the first two, chapter 1000 the explore pair,
    // and chapter 1100 only the last.
    EXPECT_THAT(heard, ElementsAre("CHAPTER_UPDATE_BATTLE", "UPDATE_BATTLE_PASS", "EXPLORE_CHAPTER_UPDATE_BATTLE",
                                   "UPDATE_BATTLE_PASS", "UPDATE_BATTLE_PASS"));
}

TEST_F(Chapters, ASideStageOpensWithItsForkAndAlwaysGivesThreeStars) {
    // The forks are read from the table, so the test holds if a side stage is moved to another
    // one.
    const UInt32 fork = row<ZhanYiCfg>(1714)->qianzhi_id, otherFork = row<ZhanYiCfg>(1715)->qianzhi_id;
    // The first fork is won and opens 1714. The second is only known, which is not enough for
    // 1715.
    push(ChapterListRsp{{{.chapterId = 5, .battleList = {won(fork, 1), {.battleId = otherFork}}}}});
    EXPECT_THAT(road(5), SizeIs(13));
    EXPECT_TRUE(campaign().getZhixianBattleInfo(1714)->open);
    EXPECT_FALSE(campaign().getZhixianBattleInfo(1715)->open);
    win(5, otherFork, 1);
    EXPECT_TRUE(campaign().getZhixianBattleInfo(1715)->open) << "also for a player who has left the stage map";

    listenTo({CHAPTER_UPDATE_BATTLE, UPDATE_BATTLE_PASS});
    win(5, 1715, 1);
    // One star from each fork and three from the side stage, though it was reported with one.
    EXPECT_EQ(campaign().getGainTotalStar(5), 5);
    // A side stage updates the map but does not announce a pass.
    EXPECT_THAT(heard, ElementsAre("CHAPTER_UPDATE_BATTLE"));
}

TEST_F(Chapters, AStarRewardCountsAsClaimedOnlyOnceItIsReached) {
    // The stars are 3 + 3 + 3 + 2 = 11, one short of the first tier. The second flag marks a tier
    // as claimed that is not reached, and the fourth has no tier; neither may show.
    push(ChapterListRsp{{{1, {won(1301), won(1302), won(1303), won(1304, 2)}, {0, 1, 0, 1}}}});
    EXPECT_THAT(campaign().xingRewardEnable(1), Each(StarTier{}));
    win(1, 1304, 3);
    EXPECT_THAT(campaign().xingRewardEnable(1), ElementsAre(StarTier{true, false}, StarTier{}, StarTier{}));
    // The answer counts tiers from 1 to 3, so 0 and 4 fall outside and must not touch the first
    // tier.
    for (const UInt16 index : {0, 4}) push(ChapterStarRewardRsp{index, 1});
    EXPECT_TRUE(campaign().xingRewardEnable(1)[0].waits());
    push(ChapterStarRewardRsp{1, 1});
    EXPECT_EQ(campaign().xingRewardEnable(1)[0], (StarTier{true, true}));
}

TEST_F(Chapters, ACycleInTheLineAndStagesWithoutRowOrPlaceDoNoHarm) {
    // The table can only be swapped while the game is down, so the fixture's own start is undone
    // and run again afterwards.
    shutDown();
    // Chapters 1 and 2 name each other as successor, so following the line must stop at a chapter
    // already seen. Stage 77 has no row, and no positions are given.
    install("res/config/ZhangJieCfg.json",
            R"([{"id": 1, "houzhi_id": 2, "zhanyi": [1301, 77, 1302]}, {"id": 2, "qianzhi_id": 1, "houzhi_id": 1}])");
    SetUp();
    push(ChapterListRsp{{{.chapterId = 1, .isPass = 1}, {.chapterId = 50}}});
    EXPECT_THAT(campaign().getChapterList(), ElementsAre(1, 2));
    EXPECT_TRUE(campaign().isChapterPass(1));
    EXPECT_EQ(road(1), "f.");
    EXPECT_FALSE(campaign().isChapterOpen(50));
}

TEST_F(Chapters, AttemptsAreCountedByTypeAndSoldUpToTheLimitOfTheVipLevel) {
    push(ChapterListRsp{});
    push(ChapterCountRsp{{{.curCount = 4, .typeId = 2}}});
    // The second answer adds type 3 without wiping type 2. Level 7 reaches neither, level 8 the
    // first with 4, and level 12 both: 4 + 2 = 6.
    push(ChapterCountRsp{{{.curCount = 2, .typeId = 3}, {.typeId = 9}}});
    for (const auto& [level, left] : {std::pair{7, 0}, {8, 4}, {12, 6}}) {
        role().setRoleData({.dengJi = static_cast<UInt16>(level)});
        EXPECT_EQ(campaign().getChapterLeftCount(), left) << level;
    }
    // A main stage has no counter of its own and reports 1, while a stage without a row reports 0.
    for (const auto& [stage, left] : {std::pair{10001, 4}, {1301, 1}, {77, 0}})
        EXPECT_EQ(campaign().getChapterCountByBattleId(stage), left) << stage;

    // Sets the VIP level and the number already bought, asks for more, and returns the texts then
    // on screen.
    const auto offer = [this](UInt16 vip, UInt32 bought) {
        role().setRoleData({.vip = vip});
        push(ChapterCountNotify{{.curBuyCount = bought, .typeId = 3}});
        campaign().offerAttempts(3, "buy");
        wait(0.5);
        return texts();
    };
    for (const int type : {4, 9}) campaign().offerAttempts(type, "buy");  // no counter; no prices
    EXPECT_THAT(offer(0, 1), Contains(getLang("chapter_explore_please_buy_vip")));
    EXPECT_THAT(offer(12, 6), Contains(getLang("chapter_explore_count_over")));
    // At VIP level 12 five bought attempts still leave one for sale, while six reach the limit.
    EXPECT_THAT(offer(12, 5), Contains(HasSubstr("298")));
    // Drops what was sent so far, so that the check below sees only the purchase.
    server().sent();
    tap("确 定");
    settle();
    EXPECT_THAT(server().sent(), Contains(AllOf(StartsWith("ChapterCountBuyReq"), HasSubstr(":3"))));
}

class Copies : public Chapters {
protected:
    void SetUp() override {
        Chapters::SetUp();
        // The second value is the state: 1 alive, 2 killed with its reward waiting, 3 claimed. The
        // last one tells that the copy was killed at some time; 20004 lacks it, which keeps 20005
        // closed.
        push(CorpsChapterInfoRsp{
            {{2000, {{20001, 3, {}, 1}, {20002, 1, {}, 1}, {20003, 2, {}, 1}, {20004, 1, {{1, TANK, 2}}}}}}});
    }

    static constexpr UInt32 TANK = 11010001;
    static const StageRecord& copy(Int64 id) { return campaign().getJtBattleInfo(id)->battle; }
    static Int64 price(Int64 id) { return row<ZhanYiCfg>(id)->gongxian_xiaohao; }
};

TEST_F(Copies, EachOpensWhenTheOneBeforeItWasOnceKilledAndShowsItsDefenders) {
    EXPECT_THAT(campaign().getJTChapterList(), ElementsAre(2000, 2001, 2002, 2003, 2004));
    EXPECT_EQ(road(2000), "oooo.");
    EXPECT_EQ(road(2001), "o....");
    // Two copies are down, 20001 and 20003, for three stars each; of these only 20003 still waits
    // to be claimed, hence the tally 5, 2, 1.
    EXPECT_EQ(campaign().getGainTotalStar(2000), 6);
    EXPECT_EQ(campaign().getJunTuanChapterStatisInfo(2000), (CopyTally{5, 2, 1}));
    // No defenders were sent for these two, so they stand at full strength.
    for (const Int64 id : {20002, 20005}) EXPECT_THAT(copy(id).curHp, AllOf(Gt(0), copy(id).maxHp));
    EXPECT_EQ(copy(20004).curHp, 2 * row<WuQiCfg>(TANK)->hp);

    listenTo({CHAPTER_UPDATE_BATTLE.of(20004)});
    // One tank is left, and the nine units of id 5 add no strength.
    push(CorpsCopyNotify{{20004, 1, {{1, TANK, 1}, {2, 5, 9}}}});
    EXPECT_EQ(copy(20004).curHp, row<WuQiCfg>(TANK)->hp);
    EXPECT_THAT(heard, SizeIs(1));
}

TEST_F(Copies, AKillIsChargedOnceAndClaimsClearWhatWaits) {
    listenTo({CHAPTER_UPDATE_BATTLE_FOCUS_POS, CHAPTER_UPDATE_BATTLE.of(20005), JUNTUAN_CHAPTER_UPDATE_BATTLE});
    push(CorpsCopyNotify{{20004, 2}});
    EXPECT_THAT(heard, ElementsAre("CHAPTER_UPDATE_BATTLE_FOCUS_POS", "CHAPTER_UPDATE_BATTLE",
                                   "JUNTUAN_CHAPTER_UPDATE_BATTLE"));
    // The same kill is now reported a second time, as the result of a fight. Its price must not be
    // added again.
    win(2000, 20004, 3);
    EXPECT_EQ(road(2000), "ooopf");
    EXPECT_EQ(campaign().getJTTotalXiaohao(), price(20003) + price(20004));

    push(CorpsCopyRewardRsp{20003});
    EXPECT_EQ(campaign().getJTTotalXiaohao(), price(20004));
    push(CorpsCopyGetAllRewardRsp{});
    EXPECT_EQ(campaign().getJTTotalXiaohao(), 0) << "also for a player who has closed the window meanwhile";
    EXPECT_EQ(campaign().getJunTuanChapterStatisInfo(2000), (CopyTally{5, 3, 0}));
    // This copy was never killed, so claiming it must not push the total below zero.
    push(CorpsCopyRewardRsp{20005});
    EXPECT_EQ(campaign().getJTTotalXiaohao(), 0);
}

TEST_F(Copies, MidnightDropsThemAndAsksForEverythingAgain) {
    // Empties the record, lets the hour strike, and returns the names of the chapter and copy
    // requests in the order sent. Whatever else is requested at that hour is filtered out.
    const auto asksAt = [this](UInt16 hours) {
        server().sent();
        push(TimeTriggerNotify{hours});
        settle();
        String asked;
        for (const String& line : server().sent()) {
            if (line.find("Chapter") != String::npos || line.starts_with("CorpsCopy"))
                asked += line.substr(0, line.find("Req")) + " ";
        }
        return asked;
    };
    EXPECT_EQ(asksAt(5), "");
    EXPECT_EQ(asksAt(0), "ChapterList ChapterCount ");
    // Without a legion the copies are dropped and not asked for again; once the player has one,
    // their two requests follow the others.
    EXPECT_THAT(campaign().getJTChapterList(), IsEmpty());
    role().setRoleData({.junTuanId = 7});
    EXPECT_EQ(asksAt(0), "ChapterList ChapterCount CorpsChapterInfo CorpsCopyCounter ");
}

}  // namespace
}  // namespace ovri
