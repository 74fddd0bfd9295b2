/*
 * Plays the army window as a user does, with taps, drags and several fingers, and compares the
 * troop model behind the page with the expected line-up. The fixture opens the window on a stage,
 * so tests start on the Attack model. Some tests close or reopen the window, or load pages
 * directly, to check who holds a model and when. Server messages are pushed while a page is open,
 * since the page has to follow them without being reopened.
 */
#include "ovri/data/Layer.h"
#include "ovri/module/armyModule/page/ArmySettingPage.h"
#include "ovri/net/Proto/CorpsWar.h"
#include "tests/formation/FormationTest.h"

namespace ovri {
namespace {

using namespace testing;

const ArmyData STAGE{.enemyType = EnemyType::Stage, .battleId = 1301, .chapterId = 1};

class FormationEditing : public FormationTest {
protected:
    void SetUp() override {
        FormationTest::SetUp();
        openArmy(STAGE);
    }

    void select(int slot) {
        tap(join("slot", slot));
        wait(0.5);
    }

    Point slot(int number) { return placeOf(join("slot", number)); }
    Point reserve(UInt32 id) { return placeOf(join("reserve", id)); }

    // Loads a page outside the army window, so that the test itself decides when load and unload
    // happen and can let two pages overlap.
    static Ref<ArmySettingPage> loadPage(ArmyPage page, const ArmyData& target) {
        const auto made = make<ArmySettingPage>(layer(static_cast<int>(LAYER::ALERT_LAYER)), page, target);
        made->load();
        return made;
    }
};

// The reserve tap puts 100 light tanks in slot 1 and minus makes them 99. Coming back from slot 2
// only selects slot 1; the next tap on it, now that it is selected, empties it.
TEST_F(FormationEditing, SelectingAnotherSlotMovesNoUnits) {
    select(1);
    tap(join("reserve", LIGHT));
    tap("minus");
    select(2);
    tap(join("reserve", BETTER));
    select(1);
    EXPECT_EQ(stacks(), (Stacks{{{LIGHT, 99}, {BETTER, 30}}}));
    select(1);
    EXPECT_EQ(stacks(), (Stacks{{{}, {BETTER, 30}}}));
}

TEST_F(FormationEditing, ADoubleTapLinesUpTheStrongest) {
    const Point fill = placeOf("fill");
    tap(fill);
    const Stacks strongest = stacks();
    wait(0.1);
    tap(fill);
    EXPECT_EQ(stacks(), strongest);
}

TEST_F(FormationEditing, ADragFromTheReserveArrivesHoweverItIsMade) {
    select(1);
    // The start has the x of slot 4 and the y of the reserve cell, which makes the first path
    // vertical. Two full slots leave 250 - 200 = 50 light tanks, and the two failed drags below
    // must not change that.
    const Point cell = reserve(LIGHT), start{slot(4).x, cell.y};
    drag(start, slot(4), 0.5);  // straight up
    drag(cell, slot(3), 0);     // in one jump, at a flat angle
    EXPECT_EQ(stacks(), (Stacks{{{}, {}, {LIGHT, 100}, {LIGHT, 100}}}));

    drag(cell, cell + Point{200, 8}, 0.3);  // a scroll
    wait(1);
    drag(cell, {500, 780}, 0.3);  // far from any slot
    EXPECT_EQ(troop().getStandbyNum(LIGHT), 50);
}

TEST_F(FormationEditing, ACancelledDragAndASecondFingerLoseNothing) {
    select(1);
    tap(join("reserve", BETTER));
    const Point first = slot(1), third = slot(3), fifth = slot(5);
    press(first);
    move(third);
    // Hovering places nothing; a slot is taken on release. The interruption ends the drag, so the
    // late release finds nothing to drop and the units are still in slot 1.
    EXPECT_FALSE(troop().isLocHasGoout(3));
    background(1);
    release(third);
    EXPECT_EQ(stacks(), (Stacks{{{BETTER, 30}}}));
    EXPECT_EQ(slot(1), first);  // it is to be seen again

    // Finger 0 carries the stack while finger 1 presses, moves and lets go over slot 5. Only the
    // release of finger 0 over slot 3 may count.
    press(first);
    move(first + Point{40, 0});
    press(reserve(LIGHT), 1);
    move(fifth, 1);
    release(fifth, 1);
    move(third);
    release(third);
    EXPECT_EQ(stacks(), (Stacks{{{}, {}, {BETTER, 30}}}));
}

TEST_F(FormationEditing, InTheViewOfGeneralsOnlyTheyChangePlaces) {
    tap("fill");
    const Formation before = troop().formation();
    const Point first = slot(1), second = slot(2);
    tap("generals");
    drag(first, second, 0.2);
    Formation expected = before;
    std::swap(expected.generals[0], expected.generals[1]);
    EXPECT_EQ(troop().formation(), expected);
    // If both slots held the same general, or none, the swap would change nothing and the check
    // above would prove nothing.
    EXPECT_NE(expected, before);
}

// Selecting slot 6 opens the reserve before the type is known, so its cell has to be added to a
// list already on show.
TEST_F(FormationEditing, ANewTypeJoinsTheOpenReserve) {
    constexpr UInt32 NEW = 12010001;
    select(6);
    push(WeaponInfoNotify{{{NEW, 3}}});
    tap(join("reserve", NEW));
    EXPECT_EQ(troop().getWeaponInfoByLoc(6), (Formation::Stack{NEW, 3}));
}

TEST_F(FormationEditing, TheCommandGrowsWithTheLevel) {
    setRole(R"({"daiBing":123})");
    EXPECT_TRUE(sees("123"));
}

// If the general raised the command to 130, the stock would become 130 and all of it would stand
// in slot 1, leaving the reserve empty. When he leaves, the slot falls back to 100, and the 30
// handed back must appear in the open reserve to be tapped into slot 2.
TEST_F(FormationEditing, WhatALeavingGeneralHandsBackJoinsTheOpenReserve) {
    troop().setJiangLingToLoc(1, bestGeneral());
    const auto all = static_cast<UInt32>(troop().getDaiBing());
    push(WeaponInfoNotify{{{LIGHT, all}}});
    troop().setTroopToLoc(LIGHT, 1);
    select(2);
    tap("generalIcon1");
    tap(join("reserve", LIGHT));
    EXPECT_EQ(stacks(), (Stacks{{{LIGHT, 100}, {LIGHT, all - 100}}}));
}

// No time passes between load and unload, so the page may not be set up yet. Its unload must not
// store an empty line-up over the filled one.
TEST_F(FormationEditing, APageThatIsClosedAtOnceKeepsTheLastTroop) {
    tap("fill");
    const Formation filled = troop().formation();
    close("ArmyMod");
    wait(1);
    loadPage(ArmyPage::Attack, STAGE)->unload();
    openArmy(STAGE);
    EXPECT_EQ(troop().formation(), filled);
}

TEST_F(FormationEditing, PagesOfOneKindTakeTheModelInTurn) {
    const auto lower = loadPage(ArmyPage::Defence, {}), beside = loadPage(ArmyPage::Plans, {});
    wait(0.2);
    const Stacks defence = stacks(ArmyPage::Defence);
    EXPECT_TRUE(troop(ArmyPage::Defence).canAttack() && troop(ArmyPage::Plans).canAttack());

    // This page shares the Defence model with the lower one. After it unloads, the lower page must
    // get its own line-up back; in the second round the lower one goes first, and that must not
    // close the model under the upper page.
    const auto upper = loadPage(ArmyPage::Defence, {.enemyType = EnemyType::LegionWar});
    wait(0.2);
    upper->unload();
    wait(0.2);
    EXPECT_EQ(stacks(ArmyPage::Defence), defence);

    upper->load();
    wait(0.2);
    lower->unload();
    EXPECT_TRUE(troop(ArmyPage::Defence).isOpenFor(upper->getGuid()));
}

TEST_F(FormationEditing, ASavedLineUpLocksOnlyTheLegionWarPage) {
    const CorpsWarSettingRsp saved{.unitList = {{2, LIGHT, 5}}};
    push(saved);
    select(1);
    EXPECT_EQ(troop().getSelectLoc(), 1);

    openArmy({.enemyType = EnemyType::LegionWar});
    EXPECT_FALSE(sees("最大战力"));
    select(2);
    drag(slot(2), slot(3), 0.2);
    tap("action");
    EXPECT_TRUE(isTold("请取消报名后再修改阵容"));
    EXPECT_EQ(stacks(ArmyPage::Defence), (Stacks{{{}, {LIGHT, 5}}}));

    push(CorpsWarSignUpCancelRsp{});
    push(CorpsWarStateNotify{1});
    tap("fill");
    tap("action");
    // Nothing was collected earlier in the test, so a count of one also shows that the tap on the
    // locked page sent no request.
    EXPECT_THAT(sent<CorpsWarSettingReq>(), SizeIs(1));
}

// The first answer has no units and leaves the page editable; the second brings a line-up, which
// is shown and locked although the page is already open.
TEST_F(FormationEditing, ASignUpThatIsToldLateShowsAndLocksItsLineUp) {
    openArmy({.enemyType = EnemyType::LegionWar});
    push(CorpsWarSignUpInfoRsp{.state = 1});
    EXPECT_TRUE(sees("最大战力"));
    push(CorpsWarSignUpInfoRsp{
        .state = 1, .unitList = {{2, 12010001, 5}}, .generalList = {{.location = 1, .id = 9999}}});
    EXPECT_FALSE(sees("最大战力"));
    EXPECT_EQ(stacks(ArmyPage::Defence), (Stacks{{{}, {12010001, 5}}}));
    EXPECT_EQ(troop(ArmyPage::Defence).getJiangLingByLoc(1), 0);  // there is no such general
}

TEST_F(FormationEditing, TheTroopInTheWarFollowsTheServerAndNothingElse) {
    close("ArmyMod");
    const auto page = loadPage(ArmyPage::LegionWar, {.enemyType = EnemyType::LegionWar});
    wait(1);
    // None of the 12010001 units are in the player's stock, yet the five must show, and the drag
    // must leave them in slot 2.
    push(CorpsWarSettingInfoRsp{.unitList = {{2, 12010001, 5}}});
    drag(slot(2), slot(3), 0.2);
    EXPECT_EQ(stacks(ArmyPage::LegionWar), (Stacks{{{}, {12010001, 5}}}));
    EXPECT_TRUE(sees("【部队现状】"));
}

}  // namespace
}  // namespace ovri
