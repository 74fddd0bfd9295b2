/*
 * Plays the shop of a logged-in client against a test server: what the tabs list, which tab opens,
 * and when a purchase request goes out. openGood() sets the gold and opens the buying window for
 * one good, and purchases() picks the purchase requests out of what the client has sent since the
 * last reading.
 */
#include "ovri/manager/StoreManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/screens.h"
#include "ovri/module/storeModule/BatchBuyData.h"
#include "ovri/net/Proto/Research.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr Int64 CRYSTAL_BOOST = 23000025;  // 98 gold

class Store : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    void openGood(Int64 gold) {
        cue("role", join(R"({"jinBi":)", gold, "}"));
        settle();
        open("BatchBuyItemsMod", BatchBuyData{CRYSTAL_BOOST});
        // Drops what opening the window has sent, so that a later reading holds only what the test
        // causes.
        server().sent();
    }

    std::vector<String> purchases() {
        // Requests still on their way must arrive before the list is taken.
        settle();
        auto sent = server().sent();
        std::erase_if(sent, [](const String& line) { return !line.starts_with("MallBuyItemReq"); });
        return sent;
    }
};

TEST_F(Store, TabsListTheirGoodsInOrderAndGoodsOfNoTabKeepTheirPrice) {
    const auto& store = the<StoreManager>();
    for (const auto& [tab, count] : {std::pair{0, 0u}, {1, 9}, {2, 19}, {3, 6}, {4, 1}, {5, 0}}) {
        EXPECT_THAT(store.getShopItemsBySort(tab), SizeIs(count)) << tab;
    }
    EXPECT_EQ(store.getShopItemsBySort(3).back().id, 24000003);
    EXPECT_EQ(store.getShopConfig(22000006)->price, 38);
}

TEST_F(Store, OpensOnTheWantedTabOrTheFirstAndTellsOfAFailedPurchase) {
    // Index 9 matches no tab, so a price from the first one is expected.
    for (const auto& [index, price] : {std::pair{3, "480"}, {9, "2800"}}) {
        open("StoreMod", TabData{index}, IfOpen::Reload);
        wait(2);
        EXPECT_THAT(texts(), Contains(price)) << index;
    }
    push(MallBuyItemRsp{.result = 0});
    EXPECT_TRUE(waitUntil([this] { return sees("购买失败"); }, 1));
}

TEST_F(Store, TheBuyingWindowStaysClosedWithoutAGood) {
    open("BatchBuyItemsMod", TabData{1});
    EXPECT_FALSE(isOpen("BatchBuyItemsMod"));
    // This time the data has the right type, but its id belongs to no good.
    open("BatchBuyItemsMod", BatchBuyData{7});
    EXPECT_FALSE(isOpen("BatchBuyItemsMod"));
}

TEST_F(Store, BuysOnlyWhatTheGoldCoversAndThePlayerConfirms) {
    // Two of the good cost 2 x 98 = 196, so 195 is one short and the confirming question must not
    // appear.
    openGood(195);
    tap("plus");
    tap("sure");
    EXPECT_TRUE(isOpen("NoGoldMod"));
    EXPECT_FALSE(sees("是否花费"));
    close("NoGoldMod");

    cue("role", R"({"jinBi":196})");
    settle();
    EXPECT_TRUE(sees("拥有：196"));
    tap("sure");
    // Cancelling sends nothing and leaves the buying window open for the next tap.
    tap("取 消");
    EXPECT_THAT(purchases(), IsEmpty());
    tap("sure");
    tap("确 定");
    EXPECT_THAT(purchases(), ElementsAre(HasSubstr(R"("count":2)")));
    EXPECT_FALSE(isOpen("BatchBuyItemsMod"));
}

TEST_F(Store, ADoubleTapBuysOnce) {
    // Without an answer the first request stays pending, which is why the second call sends
    // nothing; the answer pushed below lets the third through.
    silent("MallBuyItemReq");
    server().sent();
    for (int tap = 0; tap < 2; ++tap) the<StoreManager>().reqBuyItems(CRYSTAL_BOOST, 1);
    EXPECT_THAT(purchases(), SizeIs(1));
    push(MallBuyItemRsp{.result = 1});
    the<StoreManager>().reqBuyItems(CRYSTAL_BOOST, 1);
    EXPECT_THAT(purchases(), SizeIs(1));
}

}  // namespace
}  // namespace ovri
