/*
 * Tests the windows around a pirate base: the war situation, the choice whether to spend an item,
 * and the army window that sends the march. tell pushes a war situation into the open window,
 * while attack starts an attack and then plays the server's answer about the profit state. That
 * state decides the path: 0 leaves the choice box open, 1 leads straight to the army window.
 * income finishes the path by sending the army and reading the choice back from the request.
 */
#include "ovri/manager/mapOrders.h"
#include "ovri/module/pirateModule/PirateData.h"
#include "ovri/net/Proto/Player.h"
#include "tests/mapwindows/MapWindowTest.h"

namespace ovri {
namespace {

using namespace testing;

class PirateWindows : public MapWindowTest {
protected:
    void SetUp() override {
        MapWindowTest::SetUp();
        for (const char* name : {"MapPirateWarSituationReq", "PirateProfitStateReq", "AddTaskTroopReq"}) silent(name);
    }

    void tell(const MapPirateWarSituationRsp& war) {
        push(war);
        wait(0.2);
    }

    void attack(UInt16 state) {
        attackPirates({100136, {.type = MapObjectInfo::PIRATES, .name = "Reef"}});
        wait(0.3);
        // The answer has to follow the request that attackPirates makes, as the windows wait for
        // it before they show or skip the choice.
        push(PirateProfitStateRsp{100136, state});
        wait(0.5);
    }

    /// Of the march that the open army window sends.
    int income() {
        // Gives -1 unless exactly one march to this target was sent. One test calls it three
        // times, so it relies on sent handing over only what is new since the last call.
        wait(1);
        tap("fill");
        tap("action");
        const auto marches = sent<AddTaskTroopReq>();
        return marches.size() == 1 && marches[0].targetXY == 100136 ? marches[0].income : -1;
    }
};

TEST_F(PirateWindows, TheBarShowsWhatIsLeft) {
    // The text is the share of hpMax that hpCur has not used up: (1000 - 250) / 1000 is 75%. With
    // a speed of 50 the short wait in tell already counts as one full step, which gives 70%.
    // Status 3, an hpCur beyond the maximum and a maximum of 0 all end at 0%, never below it and
    // without a division by zero.
    const std::pair<PirateInfo, const char*> cases[] = {
        {{.hpMax = 1000, .hpCur = 250}, "：75%"},
        {{.status = 3, .hpMax = 1000, .hpCur = 250}, "：0%"},
        {{.hpMax = 1000, .hpCur = 250, .hpSpeed = 50}, "：70%"},
        {{.hpMax = 1000, .hpCur = 1200}, "：0%"},
        {{.hpMax = 1000, .hpCur = 1000, .hpSpeed = 50}, "：0%"},
        {{.hpMax = 0, .hpSpeed = 50}, "：0%"},
    };
    for (const auto& [pirates, text] : cases) {
        show("PirateMod");
        tell({pirates});
        EXPECT_TRUE(sees(text)) << toJson(pirates);
    }
}

TEST_F(PirateWindows, TheBarAndTheFirstAttackerCountDownByTheClock) {
    show("PirateMod");
    tell({.pirateInfo = {.hpMax = 1000, .hpSpeed = 10},
          .atkTroopList = {{.playerName = "Ada"}, {.playerName = "Bob"}},
          .waitTime = 5});
    EXPECT_TRUE(sees("00分05秒后进攻"));
    // Only the first attacker gets the countdown; the second is marked as waiting.
    EXPECT_THAT(textsOf(rootOf("PirateMod")), Contains("等待中").Times(1));
    background(20);
    wait(1);
    // A little over 21 seconds count as 22 steps of 10, so 780 of 1000 are left. The countdown of
    // 5 seconds is long over and stands at zero.
    EXPECT_TRUE(sees("：78%"));
    EXPECT_TRUE(sees("00分00秒后进攻"));

    // Without a speed the bar keeps its 60% however long the window stays open.
    tell({{.hpMax = 1000, .hpCur = 400}});
    wait(3);
    EXPECT_TRUE(sees("：60%"));
}

TEST_F(PirateWindows, TheOtherSidesLegionIsRed) {
    struct Case {
        Int64 ownLegion;
        MapViewData defender, attacker;
        Colour defenders, attackers;
    };
    // One's own side is found by the legion, or by the player id for somebody without a legion; a
    // legion id of 0 matches nobody. The attackers are asked first, so when both sides are one's
    // own the defenders turn red. If neither side is one's own, no name is red.
    const Case cases[] = {
        {LEGION, {.junTuanId = LEGION}, {}, COLOR_2, COLOR_RED},
        {LEGION, {.junTuanId = LEGION}, {.junTuanId = LEGION}, COLOR_RED, COLOR_2},
        {LEGION, {}, {.playerId = me()}, COLOR_2, COLOR_2},
        {0, {}, {}, COLOR_2, COLOR_2},
        {0, {.playerId = me()}, {}, COLOR_2, COLOR_RED},
        {0, {.playerId = me()}, {.playerId = me()}, COLOR_RED, COLOR_2},
    };
    show("PirateMod");
    // Each case is copied, since the legion names by which the colours are looked up are filled in
    // below.
    for (int number = 0; Case each : cases) {
        SCOPED_TRACE(++number);
        setRole(join(R"({"junTuanId":)", each.ownLegion, "}"));
        each.defender.junTuan = "Wall";
        each.attacker.junTuan = "Storm";
        tell({.defTroopList = {each.defender}, .atkTroopList = {each.attacker}});
        EXPECT_EQ(colourOf(rootOf("PirateMod"), "Wall"), each.defenders);
        EXPECT_EQ(colourOf(rootOf("PirateMod"), "Storm"), each.attackers);
    }
}

TEST_F(PirateWindows, AnItemIsSpentOnlyByChoiceAndWhileThereIsBooty) {
    setRole(R"({"junTuanId":0})");
    attack(0);
    tap("sure");
    // With an item in the bag the first choice is preselected, so confirming at once sends income
    // 1.
    EXPECT_EQ(income(), 1);

    attack(0);
    tap("choice2");
    tap("sure");
    EXPECT_EQ(income(), 0);
    push(TaskTroopNotify{});
    push(TaskTroopNotify{});

    attack(1);
    EXPECT_FALSE(isOpen("PirateKillMod"));
    EXPECT_EQ(income(), 0);
}

TEST_F(PirateWindows, WithoutAnItemOnlyTheSecondChoiceLeadsOn) {
    cue("bag", "[]");
    settle();
    attack(0);
    tap("choice1");
    tap("sure");
    wait(0.3);
    EXPECT_TRUE(sees("所需物品不足"));
    EXPECT_TRUE(isOpen("PirateKillMod"));

    // The same tap without picking anything now leads on, so with an empty bag the second choice
    // is the preselected one.
    attack(0);
    tap("sure");
    wait(1);
    EXPECT_TRUE(isOpen("ArmyMod"));
}

TEST_F(PirateWindows, AnErrorEndsTheUnseenWaitButNotTheBox) {
    // Opened without the server's answer, the window is still waiting, and an error ends that
    // wait. After attack(0) the answer has come and the box is in use, so the same error leaves it
    // open.
    show("PirateKillMod", PirateKillData{.pos = 100136});
    push(ErrCodeNotify{1});
    EXPECT_FALSE(isOpen("PirateKillMod"));
    attack(0);
    push(ErrCodeNotify{1});
    EXPECT_TRUE(isOpen("PirateKillMod"));
}

}  // namespace
}  // namespace ovri
