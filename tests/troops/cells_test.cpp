/*
 * Tests the single parts of the formation screen: slots, reserve cells and the icons for generals
 * and auras. Each is placed alone on the main layer at a fixed point, so taps can be aimed by
 * offset. The cells draw from the shared formation of the attack page; a test changes that
 * formation, announces it by event and reads the texts again.
 */
#include "ovri/data/Layer.h"
#include "ovri/data/UnitTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/module/armyModule/cell/ArmyCell.h"
#include "ovri/module/armyModule/cell/ArmyGuangHuanIcon.h"
#include "ovri/module/armyModule/cell/ArmyJiangLingIcon.h"
#include "ovri/module/armyModule/cell/ArmyWeaponCell.h"
#include "ovri/module/screens.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt32 TANK = 11010001;
constexpr Point HERE{320, 500};

class FormationCells : public GameTest {
protected:
    // The formation is set up anew before each test, since the cells read it from a shared
    // manager.
    void SetUp() override {
        login("anna");
        troop().initTroop(EnemyType::Stage);
    }

    static TroopManager& troop() { return the<TroopMgrList>().of(ArmyPage::Attack); }
    // Changing the formation and telling the cells are separate steps, so tests call this after a
    // change and before they read the texts.
    static void announce() { dispatchEvent(EventName::ARMY_UPDATE_TROOP_UI.of(1)); }
    static UInt32 aGeneral() { return the<CommanderListManager>().generals().front().id; }

    // Overwrites the position in the options, so a cell always lands where the taps are aimed.
    template <class Cell>
    static Ref<Cell> place(typename Cell::Options options) {
        options.x = HERE.x;
        options.y = HERE.y;
        return put<Cell>(layer(static_cast<int>(LAYER::MAIN_LAYER)), options);
    }
};

// Of 120 tanks 7 go to slot 2, which leaves 113 in reserve. Once they are back the slot shows
// nothing but its own number.
TEST_F(FormationCells, SlotAndReserveFollowTheirFormation) {
    const auto slot = place<ArmyCell>({.location = 2});
    const auto reserve = place<ArmyWeaponCell>({.weaponId = TANK});
    troop().setTroopToLoc(TANK, 2, 7);
    announce();
    EXPECT_THAT(textsOf(slot), IsSupersetOf({"M3轻型坦克", "7"}));
    EXPECT_THAT(textsOf(reserve), Contains("113"));

    troop().returnToTroop(2);
    announce();
    EXPECT_THAT(textsOf(slot), ElementsAre("2"));
    EXPECT_THAT(textsOf(reserve), Contains("120"));
}

// Only the first tap lands on the diamond. The second is beside it, the drag is no tap, and the
// slot of the legion war page cannot be edited.
TEST_F(FormationCells, OnlyATapOnTheDiamondOfAnEditableSlotCounts) {
    int taps = 0;
    auto slot = place<ArmyCell>({});
    slot->setClickCallback([&] { ++taps; });
    tap(HERE + Point{55, 5});
    EXPECT_EQ(taps, 1);
    tap(HERE + Point{-30, 30});
    drag(HERE, HERE + Point{20, 0}, 0.2);
    // The old slot has to go before another is put on the same spot, or it could take the tap.
    slot->dispose();
    slot = place<ArmyCell>({.page = ArmyPage::LegionWar});
    slot->setClickCallback([&] { ++taps; });
    tap(HERE);
    EXPECT_EQ(taps, 1);
}

TEST_F(FormationCells, ATapTakesTheGeneralOutAndTheNextOffersTheList) {
    troop().setJiangLingToLoc(1, aGeneral());
    const auto slot = place<ArmyCell>({});
    // With false as the second argument the general is shown but cannot be taken out by a tap.
    slot->showJiangLing(true, false);
    tap(HERE + Point{0, 10});
    wait(0.5);
    EXPECT_EQ(troop().getJiangLingByLoc(1), aGeneral());

    slot->showJiangLing(true);
    tap("general1");
    wait(0.5);
    EXPECT_EQ(troop().getJiangLingByLoc(1), 0);
    EXPECT_FALSE(isOpen("CommanderListMod"));
    tap("general1");
    wait(1);
    EXPECT_TRUE(isOpen("CommanderListMod"));
}

TEST_F(FormationCells, TheIconOfAGeneralNeedsTheAcademy) {
    troop().setJiangLingToLoc(1, aGeneral());
    place<ArmyJiangLingIcon>({});
    // Level 0 has to come first: the general must still be there for level 1 to let him go.
    for (const int level : {0, 1}) {
        cue("building", join(R"({"id":108,"lv":)", level, "}"));
        wait(1);
        tap("generalIcon1");
        EXPECT_EQ(troop().getJiangLingByLoc(1), level == 0 ? aGeneral() : 0);
    }
}

// Unit 99 has no row, so there is no name or picture to draw, but the amount of 5 is still shown.
TEST_F(FormationCells, AnEnemyWithoutRowsOrAGeneralIsDrawnAsFarAsItGoes) {
    const auto slot = place<ArmyCell>({.location = 7, .weaponId = 99, .amount = 5});
    EXPECT_THAT(textsOf(slot), Contains("5"));
    slot->showJiangLing(true);
    EXPECT_THAT(picturesOf(slot), IsEmpty());
}

// The row is found by the id followed by the level as one digit: 11000 at level 2 is 110002.
TEST_F(FormationCells, AnAuraTellsWhatItDoes) {
    place<ArmyGuangHuanIcon>({})->updateData(11000, 2);
    tap(HERE);
    EXPECT_TRUE(sees(row<GuangHuanCfg>(110002)->name + " : "));
}

}  // namespace
}  // namespace ovri
