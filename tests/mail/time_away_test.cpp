/*
 * Checks the report on what happened while the player was away: its chart, its event cards, when
 * it is requested and what it counts. The first two tests push a finished report. The other two
 * cut the connection and put the game in the background, to see whether the client asks for one
 * itself.
 */
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Misc.h"
#include "standin/StandIn.h"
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
    // A report without events has no further page, so there is no key to tap and the call throws.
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
    // Time in the background makes the client ask; the lost connection above did not.
    background(900);
    EXPECT_TRUE(waitUntil([this] { return !server().sent<OfflineStatDataReq>().empty(); }, 60));
}

TEST_F(TimeAway, ItCountsOnlyWhatTheStorehouseHadRoomFor) {
    login("anna");
    PlayerData& role = standIn().worlds.of("anna").role;
    // At the cap or over it nothing more fits, so tie and tong count 0, while you has room for
    // 100. gui starts empty, so its later stock is the yield itself.
    role.tie = role.tieMax + 50'000;  // gifts
    role.tong = role.tongMax;
    role.you = role.youMax - 100;
    role.gui = 0;
    wait(12);  // until the server has seen him with these
    OfflineStatDataRsp report;
    ear().addEvent<OfflineStatDataRsp>([&](OfflineStatDataRsp& reply) { report = reply; });
    server().answerAsUsual("OfflineStatDataReq");
    server().cut();
    background(3600);
    ASSERT_TRUE(waitUntil([&] { return report.gui > 0; }, 60));
    EXPECT_EQ(report.tie, 0);
    EXPECT_EQ(report.tong, 0);
    EXPECT_EQ(report.you, 100);
    EXPECT_NEAR(report.gui, role.gui, role.guiChanChu / 10);
}

}  // namespace
}  // namespace ovri
