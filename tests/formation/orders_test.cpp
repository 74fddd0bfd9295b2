/*
 * Follows an order from the action button to the request the server gets: fights, sweeps, marches
 * and the saving of line-ups. The fixture keeps the server from answering the requests that
 * matter, so a test can look at the state in between and then push the answer or an error itself.
 * Collecting requests also clears them, so each check covers what was sent since the one before.
 * Several tests follow a purchase that interrupts an order and may resume it.
 */
#include "ovri/event/EventName.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/ShipManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/march.h"
#include "ovri/module/armyModule/GuideFight.h"
#include "ovri/module/sweepModule/SweepData.h"
#include "ovri/net/Proto/Arena.h"
#include "ovri/net/Proto/Chapter.h"
#include "ovri/net/Proto/Fight.h"
#include "ovri/net/Proto/Mail.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "tests/formation/FormationTest.h"

namespace ovri {
namespace {

using namespace testing;
using enum EnemyType;

const ArmyData STAGE{.enemyType = Stage, .battleId = 1301, .chapterId = 1};
constexpr Int32 FAR_AWAY = 100100;

class FormationOrders : public FormationTest {
protected:
    void SetUp() override {
        FormationTest::SetUp();
        // Left without an automatic answer, these requests stay pending until a test pushes the
        // reply.
        for (const char* name : {"FightReq", "AddTaskTroopReq", "PlayerBuyEnergyReq", "ChapterCountBuyReq"})
            silent(name);
    }

    // Filling first keeps the order from being refused for an empty troop. The wait gives a dialog
    // time to open, or the window time to close.
    void act(const ArmyData& target, const char* button = "action") {
        openArmy(target);
        tap("fill");
        tap(button);
        wait(0.5);
    }

    void confirm() {
        tap("确 定");
        wait(0.5);
    }
};

// An empty troop is refused with a tip. After that, two taps send one fight, and an error counts
// as an answer too: it lifts the lock, so the next tap sends again.
TEST_F(FormationOrders, OneFightIsSentUntilTheServerHasAnswered) {
    openArmy(STAGE);
    tap("action");
    EXPECT_TRUE(isTold("请设置部队"));
    act(STAGE);
    tap("action");
    const auto fights = sent<FightReq>();
    ASSERT_THAT(fights, SizeIs(1));
    EXPECT_EQ(Formation::of(fights[0].fightUnit, fights[0].generalUnitList, fights[0].shipIndex), troop().formation());

    push(ErrCodeNotify{});
    tap("action");
    EXPECT_THAT(sent<FightReq>(), SizeIs(1));
}

TEST_F(FormationOrders, APurchaseResumesOneAttackOnce) {
    setRole(R"({"nengLiang":0})");
    openArmy(STAGE);
    // Leaving the page and coming back loads it twice. A listener left over from the first time
    // would send a second fight when the purchase is answered.
    tap("tab4");
    wait(0.2);
    tap("tab1");
    tap("fill");
    tap("action");
    wait(0.5);
    confirm();
    EXPECT_THAT(sent<PlayerBuyEnergyReq>(), SizeIs(1));
    push(PlayerBuyEnergyRsp{1});
    EXPECT_THAT(sent<FightReq>(), SizeIs(1));

    // The error ends the resumed attack. Later purchases must not start it again, and the troop
    // must still be in its slots.
    push(ErrCodeNotify{});
    push(PlayerBuyEnergyRsp{1});
    push(ChapterCountBuyRsp{});
    EXPECT_THAT(sent<FightReq>(), IsEmpty());
    EXPECT_TRUE(troop().canAttack());
}

// The attempt is bought under the chapterId 2, the typeId of the count, and not under the
// chapter's own 1000. The fight for battle 10001 then goes out without another tap.
TEST_F(FormationOrders, AnExplorationBuysAnAttempt) {
    push(ChapterCountNotify{{.typeId = 2}});
    act({.enemyType = Stage, .battleId = 10001, .chapterId = 1000});
    confirm();
    EXPECT_THAT(sent<ChapterCountBuyReq>(), ElementsAre(Field(&ChapterCountBuyReq::chapterId, 2)));
    push(ChapterCountBuyRsp{});
    EXPECT_THAT(sent<FightReq>(), ElementsAre(Field(&FightReq::id, 10001)));
}

// The fight is handed over as an event with its position, battle, chapter and units; the page
// sends no FightReq of its own and closes the window.
TEST_F(FormationOrders, TheTutorialSendsItsFightItself) {
    close("GuideMod");
    std::vector<GuideFight> told;
    ear().addEvent(GuideFight::EVENT, [&](const GuideFight& fight) { told.push_back(fight); });
    act({.enemyType = Stage, .battleId = 1301, .chapterId = 1, .newPlayer = true, .pos = 7});
    EXPECT_THAT(told, ElementsAre(FieldsAre(7, 1301, 1, SizeIs(4))));
    EXPECT_THAT(sent<FightReq>(), IsEmpty());
    EXPECT_FALSE(isOpen("ArmyMod"));
}

TEST_F(FormationOrders, OnlyThePageThatSweptTakesTheUnitsBack) {
    push(ChapterListRsp{{{.chapterId = 1, .battleList = {{.battleId = 1301, .battleStar = 2, .isPass = 1}}}}});
    // Level 24 and VIP 2 each lie one below their limit. Two stars are refused first, then the
    // level, and further down VIP 3 alone is enough.
    setRole(R"({"dengJi":24,"vip":2})");
    act(STAGE, "sweep");
    EXPECT_TRUE(isTold("三星通关后才能扫荡"));
    the<ChapterManager>().updateBattle(ChapterManager::STAGE_FIGHT, 1, 1301, ChapterManager::WON, 3);
    tap("sweep");
    EXPECT_TRUE(isTold("指挥官25或者VIP3开放！"));

    setRole(R"({"vip":3})");
    // The detour loads the Plans page as well, so there is a second model that could wrongly take
    // the units when the event returns them.
    tap("tab4");
    wait(0.2);
    tap("tab1");
    const Formation army = troop().formation(), plan = troop(ArmyPage::Plans).formation();
    tap("sweep");
    EXPECT_FALSE(troop().canAttack());
    dispatchEvent(EventName::ARMY_UPDATE_GOUT_CELL_UI, {army.weaponUnits()});
    EXPECT_EQ(troop().formation(), army);
    EXPECT_EQ(troop(ArmyPage::Plans).formation(), plan);
}

TEST_F(FormationOrders, AMarchGoesAsItsTargetAsks) {
    setRole(R"({"junTuanId":0})");
    // Each case gives the enemy, the type asked for and the type sent. Without a legion a pirate
    // hunt of type 11 goes out as 10; with junTuanId 7, in the next test, it stays 11.
    const std::tuple<EnemyType, Int32, int> cases[] = {
        {Pirate, 11, 10}, {City, 14, 3}, {WorldTarget, 4, 4}, {Garrison, 7, 7}};
    for (const auto& [enemyType, type, sentType] : cases) {
        act({.enemyType = enemyType, .attackType = 3, .type = type, .targetXY = FAR_AWAY, .income = 1});
        EXPECT_THAT(sent<AddTaskTroopReq>(),
                    ElementsAre(FieldsAre(sentType, FAR_AWAY, 0, Not(IsEmpty()), 1, 3, Gt(0), Not(IsEmpty()))));
        EXPECT_FALSE(isOpen("ArmyMod"));
    }
}

// Energy is bought in every case, but the garrison and the city of type 3 wait for another tap:
// nothing is sent and the window stays open.
TEST_F(FormationOrders, OnlyAnAttackOrAHuntSetsOutByItselfAfterAPurchase) {
    setRole(R"({"junTuanId":7,"nengLiang":0})");
    const std::tuple<EnemyType, Int32, std::vector<int>> cases[] = {
        {Pirate, 11, {11}}, {WorldTarget, 4, {4}}, {Garrison, 7, {}}, {City, 3, {}}};
    for (const auto& [enemyType, type, expected] : cases) {
        act({.enemyType = enemyType, .type = type, .targetXY = FAR_AWAY});
        confirm();
        push(PlayerBuyEnergyRsp{1});
        std::vector<int> types;
        for (const auto& march : sent<AddTaskTroopReq>()) types.push_back(march.type);
        EXPECT_EQ(types, expected);
        EXPECT_EQ(isOpen("ArmyMod"), expected.empty());
    }
}

// The first order leads to the invitations. The second finds a troop already on its way to the
// same place, though with type 12 instead of 10. The final check covers both orders.
TEST_F(FormationOrders, AMarchIsHeldBack) {
    const ArmyData pirates{.enemyType = Pirate, .type = 10, .targetXY = FAR_AWAY};
    setRole(R"({"junTuanId":7})");
    act(pirates);  // for the invitations
    push(TaskTroopNotify{.troopList = {{.type = 12, .id = 1, .targetPos = FAR_AWAY}}});
    close("InviteMod");
    act(pirates);
    EXPECT_TRUE(isTold("已经在攻打这伙海盗"));
    EXPECT_THAT(sent<AddTaskTroopReq>(), IsEmpty());
}

// A target at the player's own position still takes the fixed 30 seconds. With the last argument
// true, those seconds fall away and the speed doubles.
TEST_F(FormationOrders, MarchTimeGrowsWithTheWayAndShrinksWithSpeed) {
    setRole(R"({"zuoBiao":100100,"xingJunRate":0,"yuanJunSuDu":10000,"vip":0})");
    EXPECT_EQ(marchSeconds(100100, 0, false), 30);
    const double speed = 0.2 * (1.5 + the<ShipManager>().getShipSudu() / 100);
    EXPECT_DOUBLE_EQ(marchSeconds(103104, 5000, false), 10 / speed + 30);
    EXPECT_DOUBLE_EQ(marchSeconds(103104, 5000, true), 10 / (2 * speed));
}

TEST_F(FormationOrders, AScoutReportShowsTheEnemyForTenMinutes) {
    // The limit is exclusive: a report of exactly 600 seconds is too old. The 590 leaves room for
    // the second that opening the window takes. Slot 9 and type 99 are there to show that bad
    // entries do no harm.
    for (const auto& [age, known] : {std::pair(590, true), {600, false}}) {
        ReportScoutInfo report;
        report.pos = FAR_AWAY;
        report.sendTime = static_cast<UInt32>(serverTime() - age);
        report.unitList = {{1, LIGHT, 4321}, {9, LIGHT, 1}, {2, 99, 1}};
        the<ArmoryManager>().saveScoutReportInfo(report);
        openArmy({.enemyType = WorldTarget, .type = 4, .targetXY = FAR_AWAY});
        EXPECT_EQ(sees("4321"), known);
        EXPECT_NE(sees("敌情不明"), known);
    }
}

// The first tap on an emptied page sends nothing but puts the stored line-up back, so the second
// tap sends eight light tanks in slot 3, once for each enemy.
TEST_F(FormationOrders, AnEmptyFormationForArenaOrBossIsTakenBack) {
    const WeaponFormation stored{.id = 1, .unitList = {{3, LIGHT, 8}}};
    push(ArenaFormationRsp{stored});
    push(WorldBossFormationRsp{stored});
    for (const EnemyType enemyType : {Arena, WorldBoss}) {
        openArmy({.tabId = ArmyData::PLANS, .enemyType = enemyType});
        troop(ArmyPage::Plans).returnAllToTroop();
        tap("action");
        EXPECT_TRUE(isTold("阵型不得为空"));
        tap("action");
    }
    const auto isStored = ElementsAre(FieldsAre(3, LIGHT, 8));
    EXPECT_THAT(sent<ArenaFormationSettingReq>(), ElementsAre(FieldsAre(Field(&WeaponFormation::unitList, isStored))));
    EXPECT_THAT(sent<WorldBossFormationSetReq>(), ElementsAre(FieldsAre(Field(&WeaponFormation::unitList, isStored))));
}

}  // namespace
}  // namespace ovri
