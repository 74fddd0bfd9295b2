/*
 * Checks the sign for a slow order by holding answers back 1.5 seconds and looking after 0.6, 1.2
 * and 1.8: not yet shown, shown, and gone again.
 */
#include "ovri/manager/StoreManager.h"
#include "ovri/module/screens.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using LateData = GameTest;

TEST_F(LateData, ASignShowsThatAnOrderIsUnderWay) {
    login("林海");
    wait(2);  // which asks for much
    late(1.5);
    the<StoreManager>().reqBuyItems(23000025, 1);
    std::vector<bool> seen;
    for (int look = 0; look < 3; ++look) {
        wait(0.6);
        seen.push_back(!visibleControls("slow").empty());
    }
    EXPECT_THAT(seen, testing::ElementsAre(false, true, false));
}

}  // namespace
}  // namespace ovri
