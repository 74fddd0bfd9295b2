/*
 * Checks BagManager's view of the two bags, the base bag and the equipment bag. A BagInfoRsp fills
 * them and a BagChangeNotify alters single positions; each entry holds an item id, a position and
 * an amount. Resources are the exception, because their amounts come from the role's record. The
 * tests read amounts, sorted tabs, names and events after such messages.
 */
#include "ovri/event/EventName.h"
#include "ovri/manager/BagManager.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr UInt32 GOLD = 20000001, IRON = 20000003, BOOK = 24000001, IRON_PACK = 22000007, UNKNOWN = 999;
constexpr UInt32 PART = 21110001, FRAGMENT = 21500001;

class Bag : public RoleTest {
protected:
    static BagManager& bag() { return the<BagManager>(); }
};

TEST_F(Bag, FollowsStacksByTheirPosition) {
    // Amounts add up over positions, 3 + 4 = 7 packs. The stack count takes in the two stacks of
    // packs but neither the book nor the unknown item.
    push(BagInfoRsp{.baseBagList = {{IRON_PACK, 1, 3}, {IRON_PACK, 2, 4}, {BOOK, 3, 9}, {UNKNOWN, 4, 1}},
                    .equipBagList = {{PART, 101, 1}, {PART, 1001, 1}}});
    EXPECT_EQ(bag().getBaseItemAmount(IRON_PACK), 7);
    EXPECT_EQ(bag().getEquipAmount(PART), 2);
    EXPECT_EQ(bag().getBaseBagStackNum(), 2);

    // Position 2 is emptied and filled again in one message, so entries have to be applied in
    // their order. The books then are 9 + 5 = 14.
    push(BagChangeNotify{.baseBagList = {{IRON_PACK, 1, 0}, {IRON_PACK, 2, 0}, {BOOK, 2, 5}}});
    EXPECT_EQ(bag().getBaseItemAmount(BOOK), 14);
    EXPECT_EQ(bag().getBaseBagStackNum(), 0);
}

TEST_F(Bag, ResourcesCountWhatTheRoleHas) {
    role().setRoleData({.tie = 200, .jinBi = 30});
    push(BagInfoRsp{.baseBagList = {{IRON, 1, 5}, {UNKNOWN, 2, 1}}, .equipBagList = {{FRAGMENT, 1001, 6}}});

    // The 5 iron in the bag do not count, as the role's 200 hold. Gold is answered only by owned;
    // getBaseItemAmount gives 0 for it.
    EXPECT_EQ(bag().getBaseItemAmount(IRON), 200);
    EXPECT_EQ(bag().getBaseItemAmount(GOLD), 0);
    EXPECT_EQ(bag().owned(GOLD), 30);
    EXPECT_EQ(bag().owned(FRAGMENT), 6);
    // An item without a table row counts as not owned, even though a stack of it lies in the bag.
    EXPECT_EQ(bag().owned(UNKNOWN), 0);
}

TEST_F(Bag, AnnouncesOnlyChangesOfTheEquipment) {
    listenTo({EventName::EQUIP_BAG_UPDATE, EventName::EQUIP_REFREH_EQUIPED});
    push(BagChangeNotify{.baseBagList = {{BOOK, 1, 1}}});
    push(BagChangeNotify{.equipBagList = {{FRAGMENT, 1001, 1}, {UNKNOWN, 1002, 1}}});
    // Two changed positions make one event. Taking the list also empties it for the next step.
    EXPECT_THAT(std::exchange(heard, {}), ElementsAre("EQUIP_BAG_UPDATE"));
    // A change at position 101 raises a further event first, which changes at 1001 and 1002 did
    // not.
    push(BagChangeNotify{.equipBagList = {{PART, 101, 0}}});
    EXPECT_THAT(heard, ElementsAre("EQUIP_REFREH_EQUIPED", "EQUIP_BAG_UPDATE"));
}

TEST_F(Bag, SortsItsTabsAndKeepsUnknownItemsLastOrOut) {
    constexpr UInt32 BOOST = 23000001, RED_PACKET = 24000118, BETTER_PART = PART + 1;
    const auto holds = [](auto... ids) { return ElementsAre(Field(&ItemData::itemId, ids)...); };
    push(
        BagInfoRsp{.baseBagList = {{UNKNOWN, 1, 1}, {BOOST, 2, 1}, {IRON_PACK, 3, 1}, {BOOK, 4, 1}, {RED_PACKET, 5, 1}},
                   .equipBagList = {{PART, 101, 1}, {FRAGMENT, 1001, 1}}});
    // The tab has an order of its own, which follows neither the positions nor the ids; items
    // without a row come last.
    EXPECT_THAT(bag().getBaseBagItemsBySort(BagManager::ALL), holds(RED_PACKET, BOOK, IRON_PACK, BOOST, UNKNOWN));
    EXPECT_THAT(bag().getBaseBagItemsBySort(BagManager::OTHERS), holds(RED_PACKET, BOOK));
    EXPECT_THAT(bag().getBaseBagItemsBySort(5), IsEmpty());

    // The better part takes position 1001 from the fragment, which empties the fragments' tab. The
    // unknown item is left out of the tabs but can still be found by its position.
    push(BagChangeNotify{.equipBagList = {{BETTER_PART, 1001, 1}, {UNKNOWN, 1002, 1}}});
    EXPECT_THAT(bag().getEquipBagData(DaoJbiaoCfg::PARTS), holds(BETTER_PART, PART));
    EXPECT_THAT(bag().getEquipBagData(DaoJbiaoCfg::FRAGMENTS), IsEmpty());
    EXPECT_NE(bag().getEquipDataByPos(1002), nullptr);
}

TEST_F(Bag, NamesItems) {
    // By default the name begins with its colour code, which the plain form leaves out.
    EXPECT_EQ(bag().getItemName(IRON_PACK), "#60b8fc铁矿包[中]");
    EXPECT_EQ(bag().getItemName(BOOK, BagManager::Name::Plain), "技能书");
    EXPECT_EQ(bag().getItemName(UNKNOWN), "");
}

}  // namespace
}  // namespace ovri
