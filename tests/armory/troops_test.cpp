/*
 * Feeds ArmoryManager and CommanderManager with pushed messages and compares what they derive from
 * them: repair prices, the defence, line-ups and auras. No screen is opened; a test pushes what
 * the server would send, then asks a manager. A count in a later push replaces the earlier one for
 * the same unit, which the later steps rely on.
 */
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/Formation.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt32 TANK = 11010001, RIFLEMAN = 12010001;

class Troops : public RoleTest {
protected:
    static ArmoryManager& armory() { return the<ArmoryManager>(); }
};

TEST_F(Troops, RepairPricesAreRoundedUpOnceAndACountOfZeroEndsAnInjury) {
    push(WeaponInjuredNotify{{{TANK, 3}, {RIFLEMAN, 2}, {7, 9}}});
    // Gold is rounded up over the whole sum; two kinds rounded apart would come to at least 2 if
    // each cost anything.
    EXPECT_EQ(armory().getInjureCostGold(), 1);
    EXPECT_EQ(armory().getInjureCostBaoshi(), 60);
    push(WeaponInjuredNotify{{{TANK, 0}, {7, 0}}});
    push(SweepFixInjuredRsp{.result = 2});
    EXPECT_EQ(armory().getInjureWeaponDataSize(), 1u);
    push(FixInjuredRsp{0});
    EXPECT_FALSE(armory().hasInjuredWeapon());
}

TEST_F(Troops, ASavedDefenceKeepsTheCarrierThatWasSent) {
    silent("SetDefWeaponReq");
    armory().reqSetDefence({.shipIndex = 2});
    // This answer names no ship, so the 2 expected below has to come from the request.
    push(SetDefWeaponRsp{.unitList = {{1, TANK, 5}}});
    EXPECT_EQ(armory().getDefenceInfo().shipIndex, 2);
}

TEST_F(Troops, ASweepFillsTheEarlierSlotsFirstAndLineUpsCountByTheirKind) {
    push(WeaponInfoNotify{{{TANK, 150}, {RIFLEMAN, 0}}});
    const std::vector<WeaponUnit> army{{1, TANK, 100}, {2, RIFLEMAN, 5}, {3, TANK, 100}, {7, TANK, 1}};
    // 150 tanks fill slot 1 with 100 and slot 3 with the 50 left; slots that get nothing are
    // dropped.
    EXPECT_THAT(armory().getSweepUnitList(army),
                ElementsAre(Field(&WeaponUnit::amount, 100u), Field(&WeaponUnit::amount, 50u)));

    const Formation lineUp = Formation::of(army);
    EXPECT_EQ(Formation::of(lineUp.fightUnits()), lineUp);
    // The line-up counts 200 tanks, from slots 1 and 3 but not 7. Away adds them to the 150 owned,
    // giving 350; StillOwned does not.
    for (const auto& [kind, tanks] :
         {std::pair{ArmoryManager::LinedUp::StillOwned, 200u}, {ArmoryManager::LinedUp::Away, 350u}}) {
        EXPECT_THAT(armory().getWeaponData(lineUp, kind), Contains(FieldsAre(TANK, tanks)));
    }
}

TEST_F(Troops, AnAuraIsReadyWithEnoughUnitsAndItsChipUntilItIsActivated) {
    const auto readyWith = [this](UInt32 tanks) {
        push(WeaponInfoNotify{{{TANK, tanks}, {RIFLEMAN, 99}}});
        return the<CommanderManager>().getWeaponAuraCanActive();
    };
    // The second chip ends in 0 instead of 1, so even 99 riflemen do not make an aura ready.
    const ChipSkill tankChip{62000005, 1, 1, 1, 1, 1}, unfinishedInfantryChip{62000007, 1, 1, 1, 1, 0};
    push(ChipSkillInfoRsp{.skillInfoList = {tankChip, unfinishedInfantryChip}});
    EXPECT_THAT(readyWith(9), Each(0));
    EXPECT_THAT(readyWith(10), ElementsAre(1, 0, 0, 0));
    push(ChipSkillInfoRsp{.auraIdList = {110001}});
    EXPECT_THAT(readyWith(10), Each(0));
}

}  // namespace
}  // namespace ovri
