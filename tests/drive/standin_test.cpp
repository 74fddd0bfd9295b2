#include "standin/StandIn.h"

#include "ovri/core/request.h"
#include "ovri/data/GameDef.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/RoleManager.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace GameDef;

class Account : public GameTest {
protected:
    void SetUp() override { login("anna"); }
    World& world() { return standIn().worlds.of("anna"); }
};

TEST_F(Account, APriceIsTakenWholeOrNotAtAll) {
    const Int64 gold = world().owned(ITEM_GOLD), iron = world().owned(ITEM_IRON);
    std::vector<UInt32> codes;
    ear().addEvent<ErrCodeNotify>([&](ErrCodeNotify& error) { codes.push_back(error.code); });
    standIn().worlds.answer<BagAddEquipCapReq>([iron](auto&, World& world) {
        // With 90 iron the price is 30 twice. The first request leaves 30, which covers either
        // entry but not their sum, so the second is refused and must not take the 10 gold either.
        world.pay({{ITEM_GOLD, 10}, {ITEM_IRON, iron / 3}, {ITEM_IRON, iron / 3}});
    });
    request(BagAddEquipCapReq{});
    request(BagAddEquipCapReq{});
    wait(1);
    EXPECT_THAT(codes, testing::ElementsAre(10110));
    EXPECT_EQ(the<RoleManager>().getJinBi(), gold - 10);
}

TEST_F(Account, AnAppointmentIsKeptByTheClockAndItsGoodsReachTheClient) {
    constexpr Int64 EXPERIENCE = 20000007, TANK = 11010001;
    const int level = world().role.dengJi;
    const Int64 tanks = world().owned(TANK);
    world().after("gift", 1, [] { ADD_FAILURE() << "it was replaced"; });
    // The same name replaces the earlier appointment. The goods are due at 60: not yet after 58,
    // but after 3 more.
    world().after("gift", 60, [this] { world().give({{EXPERIENCE, world().role.jingYanMax}, {TANK, 5}}); });
    background(58);
    EXPECT_EQ(the<RoleManager>().getLevel(), level);
    wait(3);
    EXPECT_EQ(the<RoleManager>().getLevel(), level + 1);
    EXPECT_EQ(the<ArmoryManager>().owned(TANK), tanks + 5);
}

}  // namespace
}  // namespace ovri
