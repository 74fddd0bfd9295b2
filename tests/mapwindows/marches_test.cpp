/*
 * Drives the panel that lists the player's marches with server news and reads back what it draws.
 * The fixture puts a WildTroopPanel on the frame layer. sendOut swaps the whole set of troops
 * through one pushed notification and updates the panel, after which part and shownRows look into
 * its nodes. Taps then go to a row's order button, and the tests check the question that opens or
 * the request that leaves. The march on the world boss arrives in messages of its own, yet it
 * appears as a row of the same list.
 */
#include "ovri/manager/LoginManager.h"
#include "ovri/module/wildTroopModule/WildTroopCell.h"
#include "ovri/module/wildTroopModule/WildTroopPanel.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "tests/mapwindows/MapWindowTest.h"

namespace ovri {
namespace {

using namespace testing;
using namespace GameDef;

class MarchList : public MapWindowTest {
protected:
    void SetUp() override {
        MapWindowTest::SetUp();
        for (const char* name : {"TaskTroopReturnReq", "TaskTroopSpeedUpReq", "WorldBossAccReq"}) silent(name);
        _panel = make<WildTroopPanel>(layer(LAYER::FRAME_LAYER));
    }

    void TearDown() override {
        // Members of the fixture outlive TearDown, so the reference is dropped here, before the
        // base class tears down what the panel stands in.
        _panel = nullptr;
        MapWindowTest::TearDown();
    }

    /// In the place of all that were out; their values hold from now.
    void sendOut(std::vector<TaskTroopInfo> troops) {
        TaskTroopNotify news;
        // An id that is sent again, as 1 is in the folding test, stands in both lists, so this
        // relies on deletions being applied before the new troops.
        for (const auto& troop : the<WorldManager>().getTaskTroopList()) news.deleteList.push_back(troop.id);
        // Cut to whole seconds plus one, the start lies up to a second ahead, so nothing has been
        // counted off when a test reads the row at once.
        for (TaskTroopInfo& troop : troops) troop.time = static_cast<UInt32>(serverTime()) + 1;
        news.troopList = std::move(troops);
        push(news);
        _panel->updateData();
    }

    /// Of the first row.
    template <class Part>
    Part& part() {
        Part* first = nullptr;
        _panel->getRoot().forTree([&](Node& node) { first = first ? first : dynamic_cast<Part*>(&node); });
        // Needs a shown row that holds such a node; otherwise first is still null here.
        return *first;
    }

    Int64 shownRows() { return std::ranges::count(picturesOf(_panel->getRoot()), "image/wildWorld/wild_troop_bg.png"); }

    Ref<WildTroopPanel> _panel;
};

TEST_F(MarchList, ARowShowsItsTaskItsTimeAndItsBar) {
    struct Case {
        TaskTroopInfo troop;
        const char *label, *time;
        double bar;
    };
    // The time is what is left divided by the speed: (200 - 50) / 1 is 150 seconds, shown as
    // 02b30s. Gathering counts its speed by the minute, so 3000 / 30 is 100 minutes, 01h40b.
    // Without a speed there is no time to show. The bar fills with valueCur, except in a fight,
    // where it shows the 3000 of 4000 that remain. A valueMax of 0 gives an empty bar.
    const Case cases[] = {
        {{.type = TROOP_RES, .valueMax = 200, .valueCur = 50, .valueSpeed = 1}, "2", "02b30s", 25},
        {{.type = TROOP_GATHER, .valueMax = 4000, .valueCur = 1000, .valueSpeed = 30}, "6", "01h40b", 25},
        {{.type = TROOP_GATHER, .valueMax = 4000, .valueCur = 4000, .valueSpeed = 30}, "complete", "--a--", 100},
        {{.type = TROOP_GATHER, .valueMax = 4000, .valueCur = 1000}, "6", "--a--", 25},
        {{.type = TROOP_FIGHT, .valueMax = 4000, .valueCur = 1000, .valueSpeed = 100}, "11", "00b30s", 75},
        {{.type = TROOP_ATTACK, .valueSpeed = 100}, "12", "00b00s", 0},
        {{.type = TROOP_GUARDING}, "13", "--a--", 100},
    };
    for (const auto& [troop, label, time, bar] : cases) {
        SCOPED_TRACE(toJson(troop));
        sendOut({troop});
        EXPECT_THAT(picturesOf(_panel->getRoot()), Contains(join("image/wildWorld/icon_troop_", label, ".png")));
        EXPECT_EQ(part<DigitRow>().shownText(), time);
        EXPECT_NEAR(part<Bar>().getPercent(), bar, 0.01);
    }
}

TEST_F(MarchList, TheTimeFollowsTheClockButAPausedScriptStands) {
    sendOut({{.type = TROOP_PLAYER, .id = 1, .valueMax = 200, .valueSpeed = 1}});
    background(100);
    wait(1);
    // About 101 seconds have gone by, up to one of them before the start that sendOut sets, so
    // between 99 and 100 remain and 99 are shown.
    EXPECT_EQ(part<DigitRow>().shownText(), "01b39s");

    // Without a speed this id still shows a time, 20 - 5 = 15 seconds, which must not move during
    // the wait.
    sendOut({{.type = TROOP_PLAYER, .id = SCRIPTED_TROOP, .valueMax = 20, .valueCur = 5}});
    wait(3);
    EXPECT_EQ(part<DigitRow>().shownText(), "00b15s");
    tap("order");
    wait(0.3);
    EXPECT_TRUE(sees("部队正在执行任务"));
}

TEST_F(MarchList, HasteIsPricedByTheTimeThatTheRowShows) {
    sendOut({{.type = TROOP_PLAYER, .id = 1, .valueMax = 61, .valueSpeed = 1}});
    // The march starts just above a minute, and the tap waits until exactly 60 seconds are shown,
    // for which 1 gold is asked.
    ASSERT_TRUE(waitUntil([this] { return part<DigitRow>().shownText() == "01b00s"; }, 3));
    tap("order");
    wait(0.3);
    EXPECT_TRUE(sees("花费1金币"));
}

TEST_F(MarchList, ItStaysFoldedAndGoesWithItsLastTroop) {
    sendOut({{.type = TROOP_GUARDING, .id = 1}});
    tap("fold");
    // News of a second troop must not unfold the list, so no row is drawn until the next tap on
    // the fold.
    sendOut({{.type = TROOP_GUARDING, .id = 1}, {.type = TROOP_GUARDING, .id = 2}});
    EXPECT_EQ(shownRows(), 0);
    tap("fold");
    EXPECT_EQ(shownRows(), 2);

    tap("order");
    wait(0.3);
    EXPECT_TRUE(sees("确定撤回部队吗"));
    push(WorldBossTroopNotify{{{.playerId = me() + 1, .totalTime = 30, .remainTime = 30}}});
    _panel->updateData();
    wait(0.3);
    EXPECT_TRUE(sees("确定撤回部队吗")) << "somebody else's march is no answer";
    // With its troop gone the open question has nothing left to ask about and closes, and the
    // empty panel hides.
    sendOut({});
    wait(0.3);
    EXPECT_FALSE(sees("确定撤回部队吗"));
    EXPECT_FALSE(_panel->isPageShow());
}

TEST_F(MarchList, ADoubleTapThatCallsATroopBackDoesNotSpeedItUpForGold) {
    sendOut({{.type = TROOP_GATHER, .id = 1, .valueMax = 4000, .valueCur = 4000, .valueSpeed = 30}});
    // The point is kept because the second tap has to land on the same spot, whatever button the
    // changed row has there by then.
    const Point key = placeOf("order");
    tap(key);
    wait(0.1);
    EXPECT_THAT(server().sent<TaskTroopReturnReq>(), SizeIs(1));
    sendOut({{.type = TROOP_RETURN, .id = 1, .valueMax = 200, .valueSpeed = 1}});
    tap(key);
    wait(0.3);
    EXPECT_FALSE(sees("是否花费"));
}

TEST_F(MarchList, TheMarchOnTheBossHasItsOwnPriceAndRequest) {
    push(WorldBossTroopRsp{{{.playerId = me(), .totalTime = 100, .remainTime = 60},
                            {.playerId = me() + 1, .totalTime = 100, .remainTime = 10}}});
    // Sends no troop and only updates the panel, so the single row comes from the boss march, and
    // the other player's entry makes none.
    sendOut({});
    EXPECT_EQ(shownRows(), 1);
    EXPECT_EQ(part<DigitRow>().shownText(), "01b00s");
    tap("order");
    wait(0.3);
    // The same 60 seconds cost 1 gold on an ordinary march.
    EXPECT_TRUE(sees("花费28金币"));
    tap("确 定");
    EXPECT_THAT(sent<WorldBossAccReq>(), SizeIs(1));
    EXPECT_THAT(sent<TaskTroopSpeedUpReq>(), IsEmpty());
}

}  // namespace
}  // namespace ovri
