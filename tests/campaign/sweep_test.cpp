/*
 * Checks a sweep, a run that repeats one stage: a countdown, the fight request, its result, the
 * repair, then the next countdown. Most tests silence the server's answers to the fight and repair
 * requests and push their own, so they control the order and the moment of each. The last one lets
 * the server answer and runs a whole sweep in its window.
 */
#include "ovri/event/EventName.h"
#include "ovri/manager/SweepManager.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/module/sweepModule/SweepRun.h"
#include "ovri/net/Proto/Player.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;
using Status = SweepFight::Status;

constexpr UInt32 TANK = 11020001;
// Both stacks ask for 40 of the same unit, more than the account owns, so the second has to make
// do with the rest.
const SweepData ORDER{.id = 1301, .isJinbiReapir = true, .unitList = {{2, TANK, 40}, {5, TANK, 40}}};

/// The test answers for the server.
class Sweep : public GameTest {
protected:
    void SetUp() override {
        login("anna");
        silent("FightReq");
        silent("SweepFixInjuredReq");
    }
    void TearDown() override {
        // The run goes first, while the game that it works with is still up.
        run.reset();
        GameTest::TearDown();
    }

    void beginFirstFight(const SweepData& order = ORDER) {
        // Replacing the run destroys the one before, so a test can begin several in turn.
        run.emplace(order, [] {});
        // Outlasts the countdown, so on return the first request is out and the fight is waiting
        // for its result.
        wait(3.7);
    }

    std::vector<String> sent(std::string_view name) {
        settle();
        // Reading empties the record, so each call reports only what was sent since the last one,
        // and lines with other names are lost.
        auto lines = server().sent();
        std::erase_if(lines, [&](const String& line) { return !line.starts_with(name); });
        return lines;
    }

    std::optional<SweepRun> run;
};

TEST_F(Sweep, SendsWhatIsLeftOfTheUnitsWithGeneralsAndCarrier) {
    SweepData order = ORDER;
    // The index is one less than the slot: the 4 at index 1 is sent as location 2.
    order.generalUnitList = {0, 4, 0, 0, 0, 0, 9};
    order.shipIndex = 2;
    beginFirstFight(order);
    // The first stack gets its 40 and the second the remaining 24 of 64.
    EXPECT_THAT(sent("FightReq"),
                ElementsAre(AllOf(HasSubstr(R"("type":2,"id":1301)"), ContainsRegex(R"("hp":40.*"hp":24)"),
                                  HasSubstr(R"("location":2,"id":4,)"), HasSubstr(R"("shipIndex":2)"))));
    push(FightSweepRsp{.result = 1});
    EXPECT_THAT(sent("SweepFixInjuredReq"), ElementsAre(HasSubstr(":1")));
}

TEST_F(Sweep, EachReasonEndsItWithItsOwnWords) {
    const auto repairFails = [this](Int32 result) {
        push(FightSweepRsp{.result = 1});
        push(SweepFixInjuredRsp{.result = result});
    };
    // Each entry pairs the key of the expected words with what brings the run to that end.
    const std::pair<const char*, Callback> endings[] = {
        {"sweep_defeat", [this] { push(FightSweepRsp{.result = 2}); }},
        {"sweep_high_losses",
         [this] {
             push(FightSweepRsp{.result = 1, .atkerLoseUnit = {{11050001, 1}}});
         }},
        {"sweep_no_gold", [&] { repairFails(2); }},
        {"sweep_no_crystal", [&] { repairFails(3); }},
        {"sweep_no_energy", [this] { push(ErrCodeNotify{10116}); }},
        {"sweep_no_attempts", [this] { push(ErrCodeNotify{10803}); }},
        {"sweep_no_units", [this] {  // during the countdown
             push(FightSweepRsp{.result = 1});
             // The units vanish after a won fight, so the lack is noticed when the next fight
             // would begin.
             push(WeaponInfoNotify{{{TANK, 0}}});
         }}};
    for (const auto& [key, happen] : endings) {
        SCOPED_TRACE(key);
        beginFirstFight();
        EXPECT_TRUE(the<SweepManager>().isSweeping());
        happen();
        // Long enough for another countdown, so the single request below proves that the run has
        // really ended.
        wait(4);
        EXPECT_TRUE(sees(getLang(key)));
        EXPECT_THAT(sent("FightReq"), SizeIs(1));
        EXPECT_FALSE(the<SweepManager>().isSweeping());
        // Closes the message, which would otherwise still be on screen in the next round.
        tap("确 定");
        wait(1);
    }
}

TEST_F(Sweep, ALateRepairIsBookedOnItsOwnFight) {
    beginFirstFight();
    push(FightSweepRsp{.result = 1, .fightReward = {.star = 1}});
    // The next countdown ends before the first repair has been answered, so two repairs are open
    // at once.
    wait(3.2);
    push(FightSweepRsp{.result = 1, .fightReward = {.star = 2}});
    // Answers are booked in the order of the fights, 11 on the first and 22 on the second. For 33
    // no repair is open, so it is booked on neither.
    for (const Int32 gold : {11, 22, 33}) push(SweepFixInjuredRsp{.result = 1, .costJinBi = gold});
    const auto booked = [](UInt16 star, Int64 gold) {
        return Truly(
            [=](const SweepFight& fight) { return fight.result.fightReward.star == star && fight.jinbi == gold; });
    };
    EXPECT_THAT(run->fights(), ElementsAre(booked(1, 11), booked(2, 22), Field(&SweepFight::status, Status::Running)));
}

TEST_F(Sweep, AFightUnderWayWhenItIsStoppedIsStillRepairedButIsTheLast) {
    beginFirstFight();
    run->stop();
    // Stopping marks the fight at once, but its result may still arrive and then turns it to
    // Finished.
    EXPECT_THAT(run->fights(), ElementsAre(Field(&SweepFight::status, Status::Stopped)));
    push(FightSweepRsp{.result = 1});
    EXPECT_THAT(sent("SweepFixInjuredReq"), SizeIs(1));
    // The repair failed, so its 5 gold must not be booked.
    push(SweepFixInjuredRsp{.result = 2, .costJinBi = 5});
    wait(4);
    EXPECT_THAT(run->fights(),
                ElementsAre(AllOf(Field(&SweepFight::status, Status::Finished), Field(&SweepFight::jinbi, 0))));
    EXPECT_EQ(run->phase(), SweepRun::Phase::Stopped);
    // The first request was already taken out of the record by the check above; an empty list
    // means that no second fight followed.
    EXPECT_THAT(sent("FightReq"), IsEmpty());
}

TEST_F(Sweep, ClosingAtAnyMomentHandsTheUnitsBackAndSendsNoMore) {
    std::vector<std::size_t> handed;
    ear().addEvent(EventName::ARMY_UPDATE_GOUT_CELL_UI,
                   [&](const SweptUnits& swept) { handed.push_back(swept.unitList.size()); });
    // Both moments lie before the first request: right after opening and in the middle of the
    // countdown.
    for (const double seconds : {0.2, 2.0}) {
        open("SweepMod", ORDER);
        wait(seconds);
        close("SweepMod");
        // Passes the moment at which the fight would have been sent had the run gone on.
        wait(4);
        EXPECT_FALSE(the<SweepManager>().isSweeping());
    }
    // Handed back once per closing, with both stacks of the order.
    EXPECT_THAT(handed, ElementsAre(2, 2));
    EXPECT_THAT(sent("FightReq"), IsEmpty());
}

// Uses GameTest directly, because the Sweep fixture would silence the answers needed here.
TEST_F(GameTest, ASweepAgainstTheStandInFightsTenTimesAndFollowsItsList) {
    login("anna");
    open("SweepMod", ORDER);
    ASSERT_TRUE(waitUntil([this] { return sees("已经完成10战斗"); }, 40));
    tap("确 定");
    // Would be time enough for an eleventh fight to start; the count at the end shows that none
    // did.
    wait(4);
    EXPECT_TRUE(sees("第10场战斗"));
    EXPECT_TRUE(sees("10/20"));
    EXPECT_EQ(std::ranges::count_if(server().sent(), [](const String& line) { return line.starts_with("FightReq"); }),
              10);
}

}  // namespace
}  // namespace ovri
