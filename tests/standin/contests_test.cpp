#include "ovri/core/request.h"
#include "ovri/data/GameDef.h"
#include "ovri/net/Proto/Activity.h"
#include "standin/StandIn.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace GameDef;
using Contests = GameTest;

TEST_F(Contests, CountWhatANewPlayerGathersAndPayForItAndForHisPlace) {
    constexpr Int64 EXPERIENCE = 20000007, FOR_AN_AMOUNT = 11030001, FOR_THE_FIRST = 14050001;
    constexpr UInt32 IRON = 2;
    login("new:lee");
    cue("pastTutorial", "{}");
    World& world = standIn().worlds.of("new:lee");
    world.give(EXPERIENCE, 60'000);
    settle();
    world.report({Deed::Kind::Gather, ITEM_IRON, 25'000'000});
    const auto claim = [this](UInt16 subIndex, Int16 type) {
        request(ActRewardDrawReq{.id = YYHD_QINLAO_ID, .index = IRON, .subIndex = subIndex, .type = type});
        wait(0.3);
    };
    claim(1, 0);
    EXPECT_EQ(world.owned(FOR_AN_AMOUNT), 20);
    claim(0, 1);
    EXPECT_EQ(world.owned(FOR_THE_FIRST), 0);
    background(3 * 24 * 3600);
    claim(0, 1);
    EXPECT_EQ(world.owned(FOR_THE_FIRST), 30);
}

}  // namespace
}  // namespace ovri
