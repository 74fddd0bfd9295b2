#include "ovri/module/screens.h"
#include "ovri/net/Proto/Misc.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;
using TimeAway = GameTest;

TEST_F(TimeAway, AQuietNightOpensOnTheChartWhichCountsUp) {
    login("anna");
    push(OfflineStatDataRsp{.baoShi = 123456, .fullMinedNum = 65535});
    EXPECT_TRUE(sees("生产报告") && !sees("123K"));
    wait(0.6);
    EXPECT_THAT(texts(), IsSupersetOf({"123K", "65.5K"}));
    EXPECT_ANY_THROW(tap("right"));
}

TEST_F(TimeAway, EveryKindOfEventHasItsCardAlsoWithoutAnEnemy) {
    login("anna");
    takeLog();
    push(OfflineStatDataRsp{.mineBeAtkTimes = 2,
                            .pirateBeAtkTimes = 3,
                            .resourceLostAmount = 45000,
                            .enemys = {{.valType = 6, .name = "a#ff0000b", .value = 1200}}});
    for (const char* text : {"矿点被攻击", "海盗被攻击", "45K", "a#ff0000b", "损失资源：1.2K"})
        EXPECT_TRUE(sees(text)) << text;
    EXPECT_THAT(takeLog(), Each(Not(HasSubstr("missing"))));
}

TEST_F(TimeAway, ALostConnectionIsNoAbsence) {
    login("anna");
    server().cut();
    ASSERT_TRUE(waitUntil([] { return !isOpen("MainMod"); }, 30));
    ASSERT_TRUE(waitUntil([] { return isOpen("MainMod"); }, 30));
    wait(2);
    EXPECT_THAT(server().sent<OfflineStatDataReq>(), IsEmpty());

    server().cut();
    background(900);
    EXPECT_TRUE(waitUntil([this] { return !server().sent<OfflineStatDataReq>().empty(); }, 60));
}

}  // namespace
}  // namespace ovri
