/*
 * Plays campaign fights from request to result, with the server working out the outcome and
 * ChapterManager taking it in. Each fight goes through one helper that sends the army, waits,
 * repairs it and returns what the listener recorded. Cues put the account just before the step
 * that a test is about, so that a single fight or request decides.
 */
#include "engine/format.h"
#include "ovri/core/request.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/Formation.h"
#include "ovri/net/Proto/Fight.h"
#include "ovri/net/Proto/General.h"
#include "ovri/net/Proto/Weapon.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

/// The campaign as the stand-in plays it, for the veteran with his best units.
class ServedCampaign : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        // The result arrives as an event, not as a return value, so it is kept here for fight to
        // pick up.
        ear().addEvent<FightResV2>([this](FightResV2& record) { _result = record.result; });
    }

    /// Nothing when it is refused.
    std::optional<int> fight(Int64 stage, UInt16 type = 1, int slots = 6) {
        std::vector<WeaponUnit> best{{1, 11020001, 40}, {2, 11030001, 18}, {3, 11020002, 25},
                                     {4, 12020001, 40}, {5, 12030001, 30}, {6, 14020001, 24}};
        // Cuts the army from the end: with two slots only the first two stacks go, 40 and 18
        // units.
        best.resize(slots);
        // Without this a refused fight would return the result of the one before.
        _result.reset();
        request(FightReq{.type = type, .id = stage, .fightUnit = Formation::of(best).fightUnits()});
        wait(0.3);
        // Repairs the losses, so that a following fight does not start with a weakened army.
        request(FixInjuredReq{.type = 1});
        wait(0.3);
        return _result;
    }

    static ChapterManager& campaign() { return the<ChapterManager>(); }

private:
    std::optional<int> _result;
};

TEST_F(ServedCampaign, TheVeteranWinsHisNextStageAndWithTwoSlotsLosesTheSideStage) {
    EXPECT_TRUE(campaign().getStageEntry(1804)->focus);
    // Refused, since 1804 before it is not won yet; nullopt differs from the 0 of a fight that was
    // lost.
    EXPECT_EQ(fight(1805), std::nullopt);
    EXPECT_EQ(fight(1804), 1);
    EXPECT_EQ(fight(1805), 1);
    EXPECT_EQ(fight(1715, 1, 2), 0);
}

TEST_F(ServedCampaign, TheLastMainStageFinishesItsChapter) {
    cue("stages", "[[1713,0]]");
    // The cue changes only the server's side, so the client has to fetch the list to see the stage
    // as not yet won.
    campaign().reqChapterList();
    wait(0.3);
    EXPECT_FALSE(campaign().isChapterOpen(6));
    EXPECT_EQ(fight(1713), 1);
    EXPECT_TRUE(campaign().isChapterOpen(6));
}

TEST_F(ServedCampaign, AGeneralWaitsForHisChapter) {
    int recruited = 0;
    ear().addEvent<GeneralRecruitRsp>([&] { ++recruited; });
    // Building and items are supplied in plenty, which leaves the chapter as the only thing that
    // can stand in the way.
    cue("building", R"({"id":108,"type":12,"lv":18})");
    cue("items", "[[20000002,1000000],[24000023,300]]");
    for (const int stars : {0, 1}) {
        cue("stages", join("[[1415,", stars, "]]"));
        request(GeneralRecruitReq{.id = 4});
        wait(0.3);
        // With 0 stars the request is refused and the count stays 0; with 1 it succeeds once, so
        // the count equals the stars in both rounds.
        EXPECT_EQ(recruited, stars);
    }
}

TEST_F(ServedCampaign, ACopyKeepsItsWoundsUntilItFallsAndIsClaimed) {
    cue("role", R"({"junTuanId":7})");
    cue("items", "[[20000015,100]]");
    settle();
    campaign().reqCorpCopyList();
    wait(0.3);
    // Fetched anew at each call, because the record changes with the fights.
    const auto copy = [] { return campaign().getJtBattleInfo(20004)->battle; };
    // Two slots are meant to lose, but they leave damage behind: the strength must lie between
    // zero and the full value.
    EXPECT_EQ(fight(20004, 4, 2), 0);
    EXPECT_THAT(copy().curHp, AllOf(Gt(0), Lt(copy().maxHp)));
    // Leaves a single defender, so that the full army is sure to finish the copy.
    cue("copy", R"({"id":20004,"unitList":[{"index":1,"id":11010001,"amount":1}]})");
    EXPECT_EQ(fight(20004, 4), 1);
    EXPECT_EQ(campaign().getJunTuanChapterStatisInfo(2000), (CopyTally{5, 4, 4}));

    request(CorpsCopyGetAllRewardReq{});
    // Fetches the list again, so the tally shows what the server has stored: four killed as
    // before, none waiting.
    campaign().reqCorpCopyList();
    wait(0.3);
    EXPECT_EQ(campaign().getJunTuanChapterStatisInfo(2000), (CopyTally{5, 4, 0}));
    EXPECT_EQ(campaign().getCorpsCopyLeftCount(), 3);
}

}  // namespace
}  // namespace ovri
