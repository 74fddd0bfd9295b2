#include "standin/StandIn.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using Midnight = GameTest;

TEST_F(Midnight, RenewsWhatAPlayerMayDoOnceADayAlsoWhileHeIsAway) {
    login("anna");
    PlayerData& role = standIn().worlds.of("anna").role;
    for (int day = 0; day < 2; ++day) {
        role.nengLiangBuyCount = 5;
        role.shouXunCount = 1;
        role.junGongNow = 7;
        background(24 * 60 * 60);
        EXPECT_EQ(role.nengLiangBuyCount, 0);
        EXPECT_EQ(role.shouXunCount, 0);
        EXPECT_EQ(role.junGongNow, 0);
    }
}

}  // namespace
}  // namespace ovri
