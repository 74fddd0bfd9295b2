/*
 * Calls the troop model directly, without the army window, to pin down its arithmetic: what fits
 * in a slot, what stays in reserve and what a general adds. Tests start on the Attack model opened
 * for a stage. Pushed messages then change the stock, generals or saved line-ups, and some tests
 * call initTroop again because the kind of enemy decides which units and generals count.
 */
#include <ranges>

#include "ovri/net/Proto/Arena.h"
#include "ovri/net/Proto/CorpsWar.h"
#include "tests/formation/FormationTest.h"

namespace ovri {
namespace {

using namespace testing;
using Fit = TroopManager::Fit;

class FormationModel : public FormationTest {
protected:
    void SetUp() override {
        FormationTest::SetUp();
        troop().initTroop(EnemyType::Stage);
    }
};

// Of 250 light tanks, slots 1 and 2 take 100 each, the wish for 500 being cut to the command, and
// slot 3 gets the last 50. Asking for light tanks in slot 4 then yields 0, but the seven better
// ones there still go back, making 30 again.
TEST_F(FormationModel, PlacesWhatCommandAndReserveAllow) {
    EXPECT_EQ(troop().setTroopToLoc(LIGHT, 1), 100);
    EXPECT_EQ(troop().setTroopToLoc(LIGHT, 2, 500), 100);
    EXPECT_EQ(troop().setTroopToLoc(LIGHT, 3), 50);
    troop().setTroopToLoc(BETTER, 4, 7);
    EXPECT_EQ(troop().setTroopToLoc(LIGHT, 4), 0);
    EXPECT_EQ(troop().getStandbyNum(BETTER), 30);

    troop().addTroopToLoc(LIGHT, 1, 3);  // none is left
    // Negative amounts return units: 40 leave slot 1, and -500 returns only the 100 that slot 2
    // holds, so the reserve ends at 140.
    troop().addTroopToLoc(LIGHT, -40, 1);
    troop().addTroopToLoc(LIGHT, -500, 2);
    troop().switchLoc(3, 6);
    EXPECT_EQ(stacks(), (Stacks{{{LIGHT, 60}, {}, {}, {}, {}, {LIGHT, 50}}}));
    EXPECT_EQ(troop().getStandbyNum(LIGHT), 140);
}

TEST_F(FormationModel, NoCommandLeavesNoGhostInASlot) {
    setRole(R"({"daiBing":0})");
    troop().setTroopToLoc(LIGHT, 1);
    EXPECT_FALSE(troop().canAttack());
}

// The slots hold 199 of 250, so 51 are free and slot 1 can reach 151 at most. Slot 2 stays at 99
// because it was not full before the general came. Once he leaves, slot 1 gives back what exceeds
// 100.
TEST_F(FormationModel, AGeneralTopsUpFullSlotsAndTakesHisShareAlong) {
    troop().setTroopToLoc(LIGHT, 1);
    troop().setTroopToLoc(LIGHT, 2, 99);
    troop().setJiangLingToLoc(3, bestGeneral());
    const auto command = static_cast<UInt32>(troop().getDaiBing());
    ASSERT_GT(command, 100u);
    EXPECT_EQ(stacks(), (Stacks{{{LIGHT, std::min(command, 151u)}, {LIGHT, 99}}}));
    troop().setJiangLingToLoc(3, 0);
    EXPECT_EQ(stacks(), (Stacks{{{LIGHT, 100}, {LIGHT, 99}}}));
}

TEST_F(FormationModel, FillsByPowerOrByLoad) {
    // With no general free to fight, the command stays at 100 and the expected numbers hold.
    for (const UInt32 id : the<CommanderListManager>().generals() | std::views::transform(&GeneralInfo::id))
        server().push(GeneralStatusNotify{.status = 1, .id = id});
    push(WeaponPowerListRsp{{{.id = LIGHT, .power = 10}, {.id = BETTER, .power = 20}}});
    // Power is 250 * 10 + 30 * 20 = 3100. Slots are ordered by their total, so 100 light tanks
    // (1000) come before 30 better ones (600), and those before the last 50 (500).
    EXPECT_EQ(troop().maxPower(), (TroopManager::Totals{3100, 40000}));
    EXPECT_EQ(stacks(), (Stacks{{{LIGHT, 100}, {LIGHT, 100}, {BETTER, 30}, {LIGHT, 50}}}));
    troop().maxLoad();
    EXPECT_EQ(stacks(), (Stacks{{{BETTER, 30}, {LIGHT, 100}, {LIGHT, 100}, {LIGHT, 50}}}));

    setRole(R"({"daiBing":1})");
    // The stock still fits in a UInt32, but multiplied by a power of 10 it would not. With a
    // command of 1 the better tank wins all six slots.
    push(WeaponInfoNotify{{{LIGHT, 4'000'000'000}}});
    EXPECT_EQ(troop().maxPower().power, 6 * 20);
}

// Plan 1 is cut from 500 to the 30 owned, and its slots 7 and -1 and type 99 are dropped, hence
// Partly. Plan 2 fits whole, its general at place 9 being ignored. The missing plan 3 clears what
// plan 2 had placed.
TEST_F(FormationModel, APlanIsPlacedAsFarAsItMakesSense) {
    push(WeaponInfoNotify{{{99, 5}}});
    troop().standbyWeaponChange();
    push(WeaponFormationRsp{{{.id = 1, .unitList = {{2, BETTER, 500}, {7, LIGHT, 5}, {-1, LIGHT, 5}, {3, 99, 5}}},
                             {.id = 2, .unitList = {{1, LIGHT, 5}}, .generalUnitList = {{.location = 9, .id = 1}}}}});
    EXPECT_EQ(troop().useFangAn(1), Fit::Partly);
    EXPECT_EQ(stacks(), (Stacks{{{}, {BETTER, 30}}}));
    EXPECT_EQ(troop().useFangAn(2), Fit::Whole);
    EXPECT_EQ(troop().useFangAn(3), Fit::Missing);
    EXPECT_EQ(troop().formation(), Formation{});
}

TEST_F(FormationModel, OnlyTheDefenceKeepsItsBusyGenerals) {
    const UInt32 general = bestGeneral();
    push(GeneralStatusNotify{.status = 2, .id = general});
    // Slot 1 holds 101, one more than the bare command, so it only fits while the general counts.
    // The attack drops him as busy; the defence keeps him and the full stack.
    const Formation saved{.stacks = {{{LIGHT, 101}}}, .generals = {0, general}};
    EXPECT_EQ(troop().useTroopInfo(saved), Fit::Partly);
    EXPECT_THAT(troop().getJiangLingList(), Each(0u));

    troop().initTroop(EnemyType::Defence);
    troop().useTroopInfo(saved);
    EXPECT_EQ(troop().formation(), saved);
    troop().maxPower();
    EXPECT_THAT(troop().getJiangLingList(), Contains(general));
}

// The general and 18 better tanks go while the troop is closed. Without him 101 falls to 100, the
// other stack shrinks to 12, and the ship stays as chosen, even for another kind of enemy.
TEST_F(FormationModel, TheLastTroopComesBackWithoutWhatHasGone) {
    const UInt32 general = bestGeneral();
    troop().useTroopInfo({.stacks = {{{LIGHT, 101}, {BETTER, 30}}}, .generals = {general}, .shipIndex = 2});
    troop().restoreLastGoutWeapons();
    troop().finiTroop();
    push(GeneralStatusNotify{.status = 1, .id = general});
    push(WeaponInfoNotify{{{BETTER, 12}}});
    troop().initTroop(EnemyType::Pirate);
    EXPECT_EQ(troop().formation(), (Formation{.stacks = {{{LIGHT, 100}, {BETTER, 12}}}, .shipIndex = 2}));
}

// The stock falls from 30 to 12 while all 30 stand in the slot. Returning them must not raise the
// reserve above the stock.
TEST_F(FormationModel, LostUnitsStayInTheirSlotButNeverReachTheReserve) {
    troop().setTroopToLoc(BETTER, 1);
    push(WeaponInfoNotify{{{BETTER, 12}}});
    troop().standbyWeaponChange();
    EXPECT_EQ(troop().getGoutNumByLoc(1), 30);
    troop().returnToTroop(1);
    EXPECT_EQ(troop().getStandbyNum(BETTER), 12);
}

TEST_F(FormationModel, LineUpsThatStandCountAsAvailable) {
    constexpr UInt32 NOT_OWNED = 12010001;
    const std::vector<WeaponUnit> lineUp{{1, BETTER, 40}, {2, NOT_OWNED, 5}};
    push(CorpsWarSettingInfoRsp{.unitList = lineUp});
    push(ArenaFormationRsp{{.unitList = lineUp}});
    troop().initTroop(EnemyType::LegionWar);
    // For the legion war the 40 that stand are added to the 30 owned, and a type that is not owned
    // counts with its 5. For the arena the result is 40, not 70.
    EXPECT_THAT(troop().getWeaponList(),
                ElementsAre(FieldsAre(BETTER, 70), FieldsAre(NOT_OWNED, 5), FieldsAre(LIGHT, 250)));
    troop().initTroop(EnemyType::Arena);
    EXPECT_EQ(troop().getStandbyNum(BETTER), 40);
}

}  // namespace
}  // namespace ovri
