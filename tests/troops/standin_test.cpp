/*
 * Checks what the server behind the tests makes of saved formations, as seen from the client's
 * managers. Each test logs in, sends requests and waits a second for the replies to reach the
 * managers before it looks.
 */
#include "ovri/core/request.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/CommanderListManager.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using SavedFormations = GameTest;

TEST_F(SavedFormations, AGeneralIsBoundForAsLongAsHeDefends) {
    login("anna");
    auto& generals = the<CommanderListManager>();
    const auto id = generals.getCommanderCanFightList(false).front();
    for (const bool defends : {true, false}) {
        // The flag serves as the length of the list: one general when true, none when false, which
        // sets him free again.
        request(SetDefWeaponReq{.unitList = {{1, 11010001, 5}},
                                .generalUnitList = std::vector<GeneralUnit>(defends, {.location = 1, .id = id})});
        wait(1);
        EXPECT_EQ(generals.getUnitData(id)->status, defends ? GeneralRow::DEFENDING : GeneralRow::FREE);
    }
}

// The limit holds for the sum over the slots of a plan. 60 and 60 make 120 and are kept; 60 and 61
// make 121, and that plan is not stored.
TEST_F(SavedFormations, APlanMayNotNameMoreUnitsThanAreOwned) {
    login("anna");
    request(FormatWeaponReq{{.id = 2, .unitList = {{1, 11010001, 60}, {2, 11010001, 60}}}});
    request(FormatWeaponReq{{.id = 3, .unitList = {{1, 11010001, 60}, {2, 11010001, 61}}}});
    wait(1);
    EXPECT_NE(the<ArmoryManager>().getFangAn(2), nullptr);
    EXPECT_EQ(the<ArmoryManager>().getFangAn(3), nullptr);
}

}  // namespace
}  // namespace ovri
