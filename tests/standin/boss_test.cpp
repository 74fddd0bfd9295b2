/*
 * Sets up 40 tanks against the world boss with automatic attacks on, then checks that these go on
 * when only 15 tanks are left and switch themselves off when there are none.
 */
#include "ovri/core/request.h"
#include "ovri/manager/WorldBossManager.h"
#include "ovri/net/Proto/WorldBoss.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using BossHunt = GameTest;

TEST_F(BossHunt, AttacksByItselfWithWhoeverIsLeftAndThenStops) {
    constexpr UInt32 TANK = 11010001;
    constexpr double ATTACK_SECONDS = 32;
    login("anna");
    cue("boss");
    cue("items", "[[11010001,40]]");
    request(WorldBossFormationSetReq{{.unitList = {{.index = 1, .id = TANK, .amount = 40}}}});
    request(WorldBossAutoFightReq{1});
    settle();
    const auto& boss = the<WorldBossManager>();
    // The id is copied before the wait, because boss refers to the live manager. A higher id
    // afterwards shows that another attack took place without a request.
    const auto first = boss.getWarId();
    cue("items", "[[11010001,15]]");
    wait(ATTACK_SECONDS);
    EXPECT_GT(boss.getWarId(), first);
    EXPECT_TRUE(boss.getAutoStatus());
    cue("items", "[[11010001,0]]");
    wait(ATTACK_SECONDS);
    EXPECT_FALSE(boss.getAutoStatus());
}

}  // namespace
}  // namespace ovri
