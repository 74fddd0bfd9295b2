/*
 * Covers the window for troops under way, repairs and formations, and the arithmetic behind its
 * progress bars. The first test feeds TroopProgress plain numbers and a clock. The others push a
 * troop or injured units, open the window on the matching tab and check the texts shown and the
 * requests sent. The window can be opened again while it is open, and then has to take over the
 * new data.
 */
#include "ovri/data/GameDef.h"
#include "ovri/data/TroopProgress.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Weapon.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;
using namespace GameDef;

// Gathering: 1000 and 100 seconds at 600 a minute make 2000 of 6000, so 4000 are left for 400
// seconds. For TROOP_PLAYER the speed multiplies the seconds: 200 less 50 and 60 leaves 90, shown
// as 180 of 400. A speed of 0 gives 0 seconds and no division, and extreme numbers end at 0.
TEST(TroopProgress, FollowsTheClockAndBearsAnyNumbers) {
    struct Case {
        UInt16 type;
        Int64 max, cur, speed;
        double passed, left, total, seconds;
    };
    const Case cases[] = {
        {TROOP_GATHER, 6000, 1000, 600, 100, 4000, 6000, 400},  // its speed is by the minute
        {TROOP_GATHER, 6000, 0, 600, 9999, 0, 6000, 0},        {TROOP_GATHER, 6000, 0, 0, 100, 6000, 6000, 0},
        {TROOP_ATTACK, 900, 100, 20, 10, 600, 900, 30},        {TROOP_RETURN, 200, 50, 1, 60, 90, 200, 90},
        {TROOP_PLAYER, 200, 50, 2, 60, 180, 400, 90},          {TROOP_PLAYER, 200, 0, 0, 60, 0, 0, 0},
        {TROOP_PLAYER, -5, INT64_MIN, INT64_MIN, 60, 0, 0, 0}, {TROOP_GUARDING, 200, 0, 1, 0, 0, 1, 0},
    };
    for (const Case& c : cases) {
        const auto progress = TroopProgress::of(
            {.type = c.type, .valueMax = c.max, .valueCur = c.cur, .valueSpeed = c.speed, .time = 1000},
            1000 + c.passed);
        EXPECT_THAT((std::array{progress.left, progress.total, progress.secondsLeft()}),
                    ElementsAre(c.left, c.total, c.seconds))
            << "case " << &c - cases;
    }
}

class ArmyWindow : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    void openArmy(const ArmyData& data) {
        open("ArmyMod", data, IfOpen::Reload);
        wait(1);
    }

    // Gives the troop the id 7, which a later delete can name, and the server's present time, so
    // its progress starts now.
    void showTroop(TaskTroopInfo troop) {
        troop.id = 7;
        troop.time = static_cast<UInt32>(serverTime());
        push(TaskTroopNotify{.troopList = {troop}});
        openArmy({.tabId = ArmyData::TASKS});
    }

    // Waits a second so that requests still on their way are counted.
    Int64 timesSent(std::string_view name) {
        wait(1);
        return std::ranges::count_if(server().sent(), [name](const String& line) { return line.starts_with(name); });
    }

    static bool hintShows() { return layer(static_cast<int>(LAYER::FRAME_LAYER)).find("completeHint") != nullptr; }
};

// Of 600 seconds about 98 are left after 500 in the background and two seconds of waiting. That is
// 1 minute 38, so the text is checked only up to the tens of seconds.
TEST_F(ArmyWindow, TimeAndPriceAreRightAfterTheAppHasSlept) {
    showTroop({.type = TROOP_PLAYER, .valueMax = 600, .valueSpeed = 1});
    background(500);
    wait(1.1);
    EXPECT_TRUE(sees("01分3"));
    tap("order");
    EXPECT_TRUE(sees("花费2金币"));
}

// Id 7 is the troop the question is about. When it is deleted the question has to vanish by
// itself, without sending a return.
TEST_F(ArmyWindow, NewsOfTheTroopsTakeBackAnOpenQuestion) {
    showTroop({.type = TROOP_GUARDING});
    tap("order");
    EXPECT_TRUE(sees("协助盟友防守"));
    push(TaskTroopNotify{.deleteList = {7}});
    EXPECT_FALSE(the<AlertManager>().hasAlert());
    EXPECT_EQ(timesSent("TaskTroopReturnReq"), 0);
}

// The request stays unanswered, so the full troop remains in the list. Across both levels and two
// further taps it must still go out just once.
TEST_F(ArmyWindow, AFullTroopComesHomeUnaskedAndOnlyABeginnerGetsTheHint) {
    silent("TaskTroopReturnReq");
    for (const int level : {12, 13}) {
        cue("role", join(R"({"dengJi":)", level, "}"));
        showTroop({.type = TROOP_GATHER, .valueMax = 100, .valueCur = 100, .valueSpeed = 60});
        EXPECT_EQ(hintShows(), level == 12);
    }
    tap("order");
    tap("order");
    EXPECT_EQ(timesSent("TaskTroopReturnReq"), 1);
}

// 9 and 6 members lie beyond the end of the tables for gathering and fighting, which stop at 190%
// and 240%.
TEST_F(ArmyWindow, TeamsBeyondTheTablesHaveTheLastRate) {
    showTroop({.type = TROOP_GATHER, .corpsMemberTtl = 9});
    EXPECT_TRUE(sees("190%"));
    showTroop({.type = TROOP_FIGHT, .corpsMemberTtl = 6});
    EXPECT_TRUE(sees("240%"));
}

// Two units are injured, one of each kind. The first repair leaves one over, so the window stays;
// the second leaves none and closes it. The reload in between must take over that the player comes
// from a fight.
TEST_F(ArmyWindow, AfterAFightItClosesWithTheLastRepair) {
    cue("injured", R"([{"id":11010001,"amount":1},{"id":12010001,"amount":1}])");
    openArmy({.tabId = ArmyData::REPAIR});
    openArmy({.tabId = ArmyData::REPAIR, .fromType = ArmyData::FROM_FIGHT});
    tap("repairGold");
    wait(1);
    EXPECT_TRUE(isOpen("ArmyMod"));
    tap("repairGems");
    wait(1);
    EXPECT_FALSE(isOpen("ArmyMod"));
}

TEST_F(ArmyWindow, ARepairIsSentOnceAndOnlyForTheInjured) {
    silent("FixInjuredReq");
    openArmy({.tabId = ArmyData::REPAIR});
    tap("repairAllGold");
    EXPECT_EQ(timesSent("FixInjuredReq"), 0);
    // One injured unit is known and 99 has no row. Repairing all sends one request, and while that
    // is unanswered a further tap sends nothing.
    push(WeaponInjuredNotify{{{11010001, 5}, {99, 1}}});
    tap("repairAllGems");
    tap("repairGold");
    EXPECT_EQ(timesSent("FixInjuredReq"), 1);
}

// The second opening reuses the open window, so the button of the first target has to give way to
// that of the garrison.
TEST_F(ArmyWindow, EachOpeningSetsTheTroopsForItsOwnTarget) {
    openArmy({});
    EXPECT_TRUE(sees("设置防守"));
    openArmy({.enemyType = EnemyType::Garrison, .type = TROOP_GUARD, .targetXY = 300300});
    EXPECT_TRUE(sees("驻防"));
    EXPECT_FALSE(sees("设置防守"));
}

}  // namespace
}  // namespace ovri
