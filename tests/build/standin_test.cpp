/*
 * Checks the server that the tests play against, by sending it requests or letting time run and
 * reading the client's copy of the player and buildings. Refusals must arrive as codes, stocks
 * must grow, and finished upgrades must open slots.
 */
#include "ovri/core/request.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/net/Proto/Player.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

class BuildServer : public GameTest {
protected:
    static const PlayerData& role() { return the<RoleManager>().record(); }
};

TEST_F(BuildServer, RefusesWithItsCodeAndTakesNothing) {
    login("林海");
    std::vector<Int64> codes;
    ear().addEvent<ErrCodeNotify>([&](ErrCodeNotify& refusal) { codes.push_back(refusal.code); });
    cue("building", R"({"id": 102, "lv": 20})");
    cue("building", R"({"id": 105, "lv": 5, "leftTime": 900})");
    // Read after the cues, so that any later difference comes from the requests.
    const Int64 iron = role().tie;
    // Settles after each request, which keeps the codes in the order of the questions.
    const auto ask = [this](const auto& message) {
        request(message);
        settle();
    };

    ask(BuildUpgrateReq{.id = 102, .type = 2});  // beyond the control centre
    ask(BuildUpgrateReq{.id = 105, .type = 4});  // already under way
    ask(BuildDismantleReq{.id = 102});           // no mine
    // With 105 and 104 both under way, no queue is left for 103.
    cue("building", R"({"id": 104, "lv": 5, "leftTime": 900})");
    ask(BuildUpgrateReq{.id = 103, .type = 24});  // no free queue
    EXPECT_THAT(codes, ElementsAre(10102, 10405, 10410, 10122));
    EXPECT_EQ(role().tie, iron);
}

TEST_F(BuildServer, MinesFillTheStocksUpToTheirCapacity) {
    login("林海");
    cue("role", R"({"tie": 0, "tieChanChu": 1200, "you": 990, "youMax": 1000, "youChanChu": 1200})");
    // 1200 an hour is 20 a minute, so 301 seconds bring iron from 0 to about 100. The other stock
    // would pass 1000 from 990 and is held there.
    wait(301);
    EXPECT_THAT(role().tie, AllOf(Ge(100), Le(102)));
    EXPECT_EQ(role().you, 1000);
}

TEST_F(BuildServer, AHigherControlCentreUnlocksSlots) {
    login("new:林海");
    EXPECT_EQ(the<BuildManager>().getBuildDataById(103), nullptr);
    // One second from the end of its upgrade, so the centre finishes within the wait.
    cue("building", R"({"id": 101, "lv": 2, "leftTime": 1})");
    wait(2);
    // The slot must now exist as an unbuilt one at level 0, while 108 stays locked.
    EXPECT_THAT(the<BuildManager>().getBuildDataById(103), Pointee(Field(&BuildData::lv, 0)));
    EXPECT_EQ(the<BuildManager>().getBuildDataById(108), nullptr);
}

}  // namespace
}  // namespace ovri
