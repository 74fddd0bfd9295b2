/*
 * Drives the VIP and recharge screens of a logged-in player. Tests change the player by pushing
 * the messages a server would send, then check what the screens show, what the client sent back
 * and what it asked of the phone. A wait after a push or tap gives page flips and prompts time to
 * appear.
 */
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/VipManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/manager/AlertShowManager.h"
#include "ovri/module/controls.h"
#include "ovri/module/storeModule/gold.h"
#include "ovri/module/vipModule/VipNeedData.h"
#include "ovri/net/Proto/Build.h"
#include "ovri/net/Proto/Commander.h"
#include "ovri/net/Proto/Player.h"
#include "tests/support/RoleTest.h"
#include "tools/drive/FakePhone.h"

namespace ovri {
namespace {

using namespace testing;

class Vip : public GameTest {
protected:
    void enter(const char* screen) {
        start();
        login("ann");
        open(screen);
        wait(2);
    }
    // The level comes as an attribute push, so the client reacts as it would to a real change.
    void setLevel(Int64 level) { push(PlayerAttrNotify{.attrList = {{Attribute::VIP, level}}}); }
};

TEST_F(Vip, OneTapPaysOnceThroughTheChannel) {
    usePhone(Platform::Android, "20005");
    start();
    login("");
    open("VipRechargeMod");
    wait(2);
    for (const char* control : {"buy", "offer"}) {
        // Clears what loading or the previous control left, so that the one expected call belongs
        // to this tap.
        phone().takeCalls();
        tap(control);
        wait(3);
        EXPECT_THAT(phone().takeCalls(), ElementsAre(AllOf(HasSubstr("64800"), HasSubstr("7330")))) << control;
    }
    // With a phone channel in use, paying must not go through this request as well.
    EXPECT_THAT(server().sent<CheatReq>(), IsEmpty());
}

TEST_F(Vip, ADragOnAnOfferBuysNothing) {
    enter("VipRechargeMod");
    const Point row = placeOf("offer", 2);
    // Begins and ends near the same offer, so it would count as a tap if movement were ignored.
    drag(row, row + Point{0, 20}, 0.3);
    settle();
    EXPECT_THAT(server().sent<CheatReq>(), IsEmpty());
}

TEST_F(Vip, AQueueIsOfferedOnlyIfTheWholePushLeavesOne) {
    enter("VipRechargeMod");
    const RoleManager& role = the<RoleManager>();
    const Int32 queues = role.getPropertyCfgByKey("jianZaoDL")->id;
    // The level stands before the queue count in one push. A client that reacted to the first
    // entry alone would still see the old count and offer a queue that the second entry takes
    // away.
    push(PlayerAttrNotify{.attrList = {{Attribute::VIP, 3}, {queues, role.getRoleUpLevelCfg()->jianZaoDL + 2}}});
    wait(0.5);
    EXPECT_FALSE(sees("购买一个建造队列"));
    setLevel(12);
    wait(0.5);
    EXPECT_TRUE(sees("购买一个建造队列"));
}

TEST_F(Vip, WhoWantsNoMoreOffersTodayBuysNoQueueByRecharging) {
    enter("VipRechargeMod");
    // Must be set before the level rises, since the rise is what brings the offer.
    the<AlertShowManager>().setNoNeedShow("VipRechargeModule:onBuy", AlertNoShowTips::NO_TIP_TODAY);
    setLevel(12);
    wait(0.5);
    EXPECT_FALSE(sees("购买一个建造队列"));
    // A silenced question must not count as a yes.
    EXPECT_THAT(server().sent<BuildAddQueueReq>(), IsEmpty());
}

TEST_F(Vip, PagesFollowTheLevelAndTurnOneAtATime) {
    enter("VipMod");
    const struct {
        int level;
        const char* key;
        const char* page;
    } cases[] = {
        {0, "right", "VIP2专享"}, {5, "right", "VIP7专享"}, {11, "left", "VIP11专享"}, {12, "left", "VIP11专享"}};
    // The page shown first is the one after the level, at most 12. Level 5 opens page 6, and two
    // quick taps to the right lead to 7, not 8, because the second falls into the flip. Levels 11
    // and 12 both open page 12, so left leads to 11.
    for (const auto& [level, key, page] : cases) {
        setLevel(level);
        wait(0.1);
        EXPECT_EQ(findControl("VipMod", "left")->visible(), level > 0);
        EXPECT_EQ(findControl("VipMod", "right")->visible(), level < 11);
        tap(key);
        tap(key);
        wait(1);
        EXPECT_TRUE(sees(page)) << level;
        EXPECT_EQ(findControl("VipMod", "recharge")->visible(), level < 12);
    }
}

TEST_F(Vip, OnlyAnotherLevelTurnsThePageThatThePlayerReads) {
    enter("VipMod");
    setLevel(5);
    tap("right");
    wait(1);
    // Gold comes by the same kind of push as the level, but must leave page 7 open. The new level
    // 2 then leads to page 3.
    push(PlayerAttrNotify{.attrList = {{Attribute::GOLD, 4321}}});
    EXPECT_TRUE(sees("VIP7专享"));
    setLevel(2);
    EXPECT_TRUE(sees("VIP3专享"));
}

TEST_F(Vip, ATapThatStopsAFlipLeavesTheArrowsWorking) {
    enter("VipMod");
    setLevel(5);
    tap("left");
    // Touches the page while it is still turning from 6 to 5. The later tap to the right must
    // reach 7, so the stopped flip counts as not made.
    tap(Point{320, 400});
    wait(1);
    tap("right");
    wait(1);
    EXPECT_TRUE(sees("VIP7专享"));
}

TEST_F(Vip, ATrialCountsDownUntilItIsGone) {
    enter("VipMod");
    // 130 seconds are two minutes and ten; after 20 there are 110 left, which shows as one minute.
    // After 132 the trial is over by the client's own clock.
    push(PlayerBuffInfoRsp{.buffList = {{.id = 2307, .time = static_cast<UInt32>(serverTime() + 130)}}});
    setLevel(3);
    EXPECT_TRUE(sees("02分"));
    wait(20);
    EXPECT_TRUE(sees("01分"));
    wait(112);
    EXPECT_FALSE(sees("VIP体验剩余")) << "also before the server takes the buff away";
}

TEST_F(Vip, OnlyWhoIsShortMeetsThePromptAndItKeepsItsTitle) {
    start();
    login("ann");
    const Int64 gold = the<RoleManager>().getJinBi();
    // Having exactly the price is enough; one more opens the prompt.
    EXPECT_TRUE(affordGold(gold));
    EXPECT_FALSE(isOpen("NoGoldMod"));
    EXPECT_FALSE(affordGold(gold + 1));
    // This error arrives while the prompt is open and must not change its title.
    push(ErrCodeNotify{.code = 10004});
    wait(1);
    EXPECT_TRUE(sees("金币不足"));
    EXPECT_FALSE(sees("VIP等级不足"));
}

TEST_F(Vip, TheBoxForALowLevelNamesTheOneThatIsNeeded) {
    start();
    login("ann");
    setLevel(1);
    // What is still to be recharged is the threshold of level 7 less the experience already
    // gained.
    const Int64 missing = the<VipManager>().getVipCfg(7)->value - the<RoleManager>().getVipExp();
    open("NoGoldMod", VipNeedData{7});
    EXPECT_TRUE(sees("VIP等级不足"));
    EXPECT_TRUE(sees(join("再充值", missing)));
}

}  // namespace
}  // namespace ovri
