/*
 * Checks the treasure hunt: its prices, buying missing coins, choosing a chest, the prize on show
 * and the hunts by ten. A hunt goes from the "one" button to a choice of chests, from the chosen
 * chest to a request, and from the reply to a prize that a touch puts away. Whether "one" is
 * visible tells the tests which stage the board is in: it is hidden while a chest is to be chosen.
 * Silenced requests hold the board between two stages, so that taps and messages can arrive at
 * awkward moments.
 */
#include "ovri/data/GameDef.h"
#include "ovri/data/GiftTables.h"
#include "ovri/manager/ActivityManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/controls.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Research.h"
#include "tests/support/GameTest.h"
#include "tests/support/nodes.h"

namespace ovri {
namespace {

using namespace testing;
using namespace GameDef;

constexpr Int32 RARE = 22000030, PLAIN = 22000001;

class Treasure : public GameTest {
protected:
    void SetUp() override { login("anna"); }

    // Sets coins and activity state before the window opens, then drops the requests made so far,
    // so that later counts cover the test's own taps. Reload matters to the tests that open the
    // board more than once.
    void openBoard(int board, int coins, UInt32 freeHunts = 0, UInt16 status = 1) {
        cue("items", join("[[24000003,", coins, "]]"));
        push(ActStateNotify{{.id = ACTIVITY_TRES_ID, .status = status, .num = freeHunts}});
        open("TreasureMod", TabData{board}, IfOpen::Reload);
        settle();
        server().sent();
    }

    static bool shows(std::string_view name) {
        const Node* control = findControl("TreasureMod", name);
        return control && control->shown();
    }

    // A reply for one chest: the number of the chosen box and the contents of all, nine unless
    // told otherwise. The rare item comes first with a count of 3; the check for zero chests
    // guards front(), which needs a non-empty vector.
    static ActTresWeaponDrawRsp found(UInt16 box, std::size_t chests = 9) {
        std::vector<ItemInfo> contents(chests, {.itemId = PLAIN, .count = 1});
        if (chests > 0) contents.front() = {.itemId = RARE, .count = 3};
        return {.drawType = 0, .index = box, .itemList = contents};
    }
};

TEST_F(Treasure, AHuntIsPaidInCoinsAndTenGetADiscount) {
    const auto& hunt = the<ActivityManager>();
    // A coin is worth 15 gold. Ten hunts on board 1 would be 150 and cost 135, on board 2 they
    // would be 450 and cost 405. Board 3 does not exist and yields zeros.
    for (const auto& [board, coins, gold, ten] : {std::tuple{1, 1, 15, 135}, {2, 3, 45, 405}, {3, 0, 0, 0}}) {
        EXPECT_EQ(hunt.getMycostByPT(board).coins, coins);
        EXPECT_EQ(hunt.getMycostByPT(board).gold, gold);
        EXPECT_EQ(hunt.priceOfTenHunts(board), ten);
    }
    // The state's param selects the prizes: 8 has rows, while 7 has none and must give an empty
    // list.
    push(ActStateNotify{{.id = ACTIVITY_TRES_ID, .status = 1, .param = 8}});
    EXPECT_THAT(hunt.getRewardByDayAndIndex(2), SizeIs(8));
    EXPECT_THAT(hunt.getShowEffectByIndex(1), Contains(24400016));
    push(ActStateNotify{{.id = ACTIVITY_TRES_ID, .status = 1, .param = 7}});
    EXPECT_THAT(hunt.getRewardByDayAndIndex(1), IsEmpty());
}

TEST_F(Treasure, ItBuysWhatIsMissingOnceAndTellsOfAFailure) {
    // A hunt on board 2 takes 3 coins and 1 is there, so the offer is for the missing 2 at 30
    // gold.
    openBoard(2, 1);
    server().silent("MallBuyItemReq");
    tap("one");
    EXPECT_TRUE(sees("花费30金币购买2枚"));
    tap("今日不再提示");
    tap("确 定");
    // Reminders are switched off now, so these taps could buy straight away; while the first
    // purchase is unanswered they must not.
    tap("one");
    tap("one");
    settle();
    EXPECT_THAT(server().sent<MallBuyItemReq>(), SizeIs(1));

    push(MallBuyItemRsp{.result = 0});
    EXPECT_TRUE(waitUntil([this] { return sees("购买失败"); }, 1));
    EXPECT_TRUE(shows("one"));
}

TEST_F(Treasure, GoldLeavesAPrizeOnShowAndATouchEndsIt) {
    openBoard(1, 2);
    // Holds the first hunt open, so that the taps which follow meet a board still waiting for its
    // reply.
    server().silent("ActTresWeaponDrawReq");
    tap("one");
    tap("chest1");
    tap(Point{320, 60});
    tap("one");
    tap("chest2");
    settle();
    EXPECT_THAT(server().sent<ActTresWeaponDrawReq>(), SizeIs(1)) << "the first hunt is still on its way";

    push(found(1));
    tap(Point{320, 60});  // an impatient second tap
    wait(0.5);
    EXPECT_TRUE(sees("资源补给箱[特大]*3"));
    // A change of gold updates the number in the window, but must not redraw the board, or the
    // prize would vanish before it was touched away.
    push(PlayerAttrNotify{.attrList = {{Attribute::GOLD, 4321}}});
    EXPECT_TRUE(sees("资源补给箱[特大]*3"));
    EXPECT_TRUE(sees("4321"));
    tap(Point{320, 60});
    EXPECT_FALSE(sees("资源补给箱[特大]*3"));
    EXPECT_TRUE(shows("one"));
}

TEST_F(Treasure, CoinsThatComeAfterTheirReceiptOpenTheBoard) {
    openBoard(1, 0);
    server().silent("MallBuyItemReq");
    tap("one");
    tap("确 定");
    // The receipt comes before the coins. The board may not open on the receipt alone, as the
    // coins for the hunt are not there yet; their arrival opens it.
    push(MallBuyItemRsp{.result = 1});
    EXPECT_TRUE(shows("one"));
    cue("items", "[[24000003,1]]");
    settle();
    EXPECT_FALSE(shows("one"));

    openBoard(1, 0);
    // The same coin without a purchase pending leaves the board alone, and a tap on "one" then
    // goes straight to the chests.
    cue("items", "[[24000003,1]]");
    settle();
    EXPECT_TRUE(shows("one")) << "a gift opens no chest";
    tap("one");
    EXPECT_FALSE(shows("one")) << "nor does it have to be bought";
}

TEST_F(Treasure, APrizeWaitsForThePlayerWhoLooksAtTheOtherBoard) {
    openBoard(1, 2);
    server().silent("ActTresWeaponDrawReq");
    tap("one");
    tap("chest1");
    // Leaves for the other board before the reply: the prize must not appear there, and has to be
    // kept until the player returns.
    tap("tab2");
    push(found(1));
    wait(1);
    EXPECT_FALSE(sees("资源补给箱[特大]*3"));
    tap("tab1");
    wait(0.5);
    EXPECT_TRUE(sees("资源补给箱[特大]*3"));
}

TEST_F(Treasure, ARefusalOrAnImpossibleReplyLeavesNoDeadBoard) {
    openBoard(1, 2);
    answer("ActTresWeaponDrawReq", "ErrCodeNotify", R"({"code":10002})");
    tap("one");
    tap("chest3");
    wait(0.5);
    EXPECT_TRUE(shows("one"));
    // Boxes run from 1 to 9, so 0 and 10 are out of range; box 5 of only 3 contents and a reply
    // without contents cannot be shown either. Each must end with the board ready for another
    // hunt.
    for (const auto& reply : {found(0), found(10), found(5, 3), found(1, 0)}) {
        push(reply);
        wait(1);
        tap(Point{320, 60});
        EXPECT_TRUE(shows("one")) << reply.index;
    }
}

TEST_F(Treasure, ThePlayersLevelAndAWaitingRewardGoBeforeTheHunt) {
    // Board 2 opens at level 15: one level short the hunt is replaced by that hint, and exactly 15
    // is enough.
    push(PlayerAttrNotify{.attrList = {{Attribute::LEVEL, 14}}});
    openBoard(2, 9);
    EXPECT_FALSE(shows("one"));
    EXPECT_TRUE(sees("15级"));
    push(PlayerAttrNotify{.attrList = {{Attribute::LEVEL, 15}}});
    openBoard(2, 9);
    EXPECT_TRUE(shows("one"));

    // State 2 means that a reward is waiting. The two free hunts stay hidden until it has been
    // collected.
    openBoard(1, 9, 2, 2);
    EXPECT_FALSE(shows("free"));
    // The status in the reply decides: 2 leaves the reward uncollected and shows no success, 1
    // collects it and brings the free hunts back.
    answer("ActTresWeaponStatusReq", "ActTresWeaponStatusRsp", R"({"status":2})");
    tap("levelReward");
    wait(0.5);
    EXPECT_FALSE(sees("升级成功"));
    answer("ActTresWeaponStatusReq", "ActTresWeaponStatusRsp", R"({"status":1})");
    tap("levelReward");
    EXPECT_TRUE(waitUntil([this] { return sees("升级成功"); }, 1));
    EXPECT_TRUE(shows("free"));
}

TEST_F(Treasure, TenMoreWaitForTheFirstTenAndTheGainTipsForAll) {
    openBoard(1, 0);
    server().silent("ActTresWeaponDrawReq");
    tap("ten");
    tap("确 定");
    settle();
    EXPECT_TRUE(the<FightManager>().isFighting());
    const ActTresWeaponDrawRsp ten{.drawType = 2, .itemList = std::vector<ItemInfo>(12, {.itemId = RARE, .count = 1})};
    push(ten);
    wait(0.5);
    // The prizes are still being dealt half a second in, so "again" must do nothing yet; the one
    // request found is that of the first ten.
    tap("again");
    EXPECT_THAT(server().sent<ActTresWeaponDrawReq>(), SizeIs(1));
    wait(1);
    EXPECT_TRUE(the<FightManager>().isFighting()) << "the tips would cover the prizes";
    // Dealing is over, and of two quick taps only one may become a request.
    tap("again");
    tap("again");
    settle();
    EXPECT_THAT(server().sent<ActTresWeaponDrawReq>(), SizeIs(1));
    tap("ok");
    EXPECT_FALSE(the<FightManager>().isFighting());

    // Leaving during the deal must release the flag as well, or the gain tips would stay held
    // back.
    push(ten);
    tap("ok");  // while they are still being dealt
    EXPECT_FALSE(the<FightManager>().isFighting());
}

}  // namespace
}  // namespace ovri
