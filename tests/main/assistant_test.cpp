/*
 * Checks which of four numbered tips the assistant shows, and when it shows none. The tests set
 * levels, push news or start a guide, then reopen the assistant so that it chooses again, and
 * recognise the tip by its text. Dismissals carry over from one opening to the next, so the order
 * of taps and openings matters.
 */
#include "engine/format.h"
#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Option.h"
#include "ovri/net/Proto/Troop.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

/// The veteran has an empty lot.
class AssistantTips : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        wait(1);
    }

    void setLevels(int role, int centre) {
        cue("role", join(R"({"dengJi":)", role, "}"));
        cue("building", join(R"({"id":101,"lv":)", centre, "}"));
        wait(0.5);
    }
    /// Opens the assistant anew.
    int reopen() {
        close("AssistantTipMod");
        open("AssistantTipMod");
        return tip();
    }
    /// The number of the tip on show; 0 for none.
    int tip() {
        const auto shown = texts();
        for (int number = 1; number <= 4; ++number) {
            if (std::ranges::count(shown, getLang(join("main_assistant_tip", number))) > 0) return number;
        }
        return 0;
    }
};

TEST_F(AssistantTips, TheLevelDecidesWhatThePlayerIsToldAndTheWeightiestTipWins) {
    EXPECT_EQ(tip(), 2);
    struct Case {
        int role, centre, tip;
    };
    // Levels 9 and 10 enclose the point where tip 2, of the empty lot, begins. The pair 20 and 25
    // appears twice: tip 3 comes first and gives way to tip 2 at the next opening.
    for (const auto& [role, centre, expected] :
         {Case{5, 20, 0}, {9, 20, 0}, {10, 20, 2}, {20, 25, 3}, {20, 25, 2}, {20, 26, 2}}) {
        setLevels(role, centre);
        close("NewBuildingMod");
        EXPECT_EQ(reopen(), expected) << role << " " << centre;
    }
}

TEST_F(AssistantTips, ALinkDismissesOrFollowsAndTheLastTipSwitchesThemOff) {
    tap("main_assistant_known");
    EXPECT_EQ(tip(), 0);
    EXPECT_EQ(reopen(), 0);  // as after a look at the map

    setLevels(20, 25);
    EXPECT_EQ(reopen(), 3);
    tap("main_assistant_no_need");
    EXPECT_EQ(tip(), 4);
    // Drops earlier requests, so that the list below holds what the last tap sent: option 10 set
    // to 0.
    server().sent();
    tap("main_assistant_known");
    settle();
    EXPECT_THAT(server().sent<SystemOptionReq>(),
                ElementsAre(AllOf(Field(&SystemOptionReq::key, 10), Field(&SystemOptionReq::value, 0))));
    EXPECT_TRUE(waitUntil([] { return !isOpen("AssistantTipMod"); }));
}

TEST_F(AssistantTips, AFullLoadIsRecalledAfterItsAnnouncement) {
    setLevels(13, 20);
    push(TaskTroopNotify{{{.type = GameDef::TROOP_GATHER, .id = 1, .valueMax = 6, .valueSpeed = 600}}});
    ASSERT_TRUE(waitUntil([] { return isOpen("GatherCompleteMod"); }));
    close("GatherCompleteMod");
    // Tip 2 comes ahead of tip 1, the full load's, and has to be dismissed before that one can
    // show.
    reopen();
    tap("main_assistant_known");  // of the empty lot
    EXPECT_EQ(reopen(), 1);
}

TEST_F(AssistantTips, AreSilentWhileAGuideRuns) {
    constexpr int TO_THE_RESEARCH_INSTITUTE = 8024;
    EXPECT_EQ(tip(), 2);
    dispatchEvent(EventName::ADD_GUIDE, {.id = TO_THE_RESEARCH_INSTITUTE});
    EXPECT_EQ(tip(), 0);
    EXPECT_EQ(reopen(), 0);  // as after a reconnect
    dispatchEvent(EventName::CLEAR_GUIDE);
    // Tip 2 returns, so being hidden by the guide did not count as a dismissal.
    EXPECT_EQ(reopen(), 2);
}

}  // namespace
}  // namespace ovri
