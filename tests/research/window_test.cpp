#include "ovri/manager/LoginManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/manager/AlertShowManager.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Research.h"
#include "tests/support/GameTest.h"

namespace ovri {
namespace {

using namespace testing;

class Institute : public GameTest {
protected:
    void enter(int tab) {
        login("anna");
        open("ResearchMod", TabData{tab});
        wait(0.5);
        server().sent();
    }

    /// What an agent has brought home.
    void receiveOffer() {
        enter(2);
        push(ResearchReceiveRsp{.id = 1, .rewardId = 1003});
        ASSERT_TRUE(sees("特殊事件"));
    }
};

TEST_F(Institute, AnOfferEndsWithItsLogin) {
    receiveOffer();
    the<LoginManager>().backToLogin();
    wait(1);
    EXPECT_FALSE(sees("特殊事件"));
}

TEST_F(Institute, AFailedExchangeIsGivenUpOnlyByItsOwnKey) {
    receiveOffer();
    tap("accept");
    push(ResearchRewardRsp{.result = 0, .id = 1});
    wait(0.5);
    server().sent();
    back();
    wait(0.5);
    EXPECT_THAT(server().sent<ResearchRewardReq>(), IsEmpty());
    tap("放弃");
    settle();
    EXPECT_THAT(server().sent<ResearchRewardReq>(), ElementsAre(Field(&ResearchRewardReq::type, 4)));
}

TEST_F(Institute, ADoubleTapBeginsAResearchAndDoesNotHurryItForGold) {
    login("林海");
    open("ResearchMod", TabData{1});
    wait(1);
    const Point key = placeOf("upgrade");
    tap(key);
    wait(0.15);
    EXPECT_TRUE(sees("研究队列：1/"));
    tap(key);
    wait(0.5);
    EXPECT_FALSE(sees("立即完成研究"));
}

TEST_F(Institute, WhoHasWaitedForTheAnswerDoesNotHurryTheResearchForGold) {
    login("林海");
    the<AlertShowManager>().setNoNeedShow("TechCell:onSpeedClick", AlertNoShowTips::NO_TIP_TODAY);
    open("ResearchMod", TabData{1});
    wait(1);
    const Point key = placeOf("upgrade"), title{320, screenSize().height - 30};
    late(1.5);
    for (const Point at : {key, title, key}) {
        tap(at);
        wait(0.8);
    }
    EXPECT_TRUE(sees("立即完成研究"));
    EXPECT_THAT(server().sent<ResearchTechSpeedReq>(), IsEmpty());
}

TEST_F(Institute, ADoubleTapDoesNotBeginWhatHasMovedUnderTheFinger) {
    enter(1);
    const Point key = placeOf("upgrade", 3);
    tap(key);
    wait(0.3);  // the running one stands first now
    tap(key);
    wait(0.5);
    EXPECT_THAT(server().sent<ResearchTechReq>(), SizeIs(1));
}

TEST_F(Institute, NobodyIsActivatedWhileTheCardsTurn) {
    enter(3);
    const Point activate = placeOf("activate"), card = activate + Point{100, 300};
    drag(card, card - Point{250, 0}, 0.2);
    tap(activate);
    wait(1);
    EXPECT_THAT(server().sent<ActiveScientistReq>(), IsEmpty());
    EXPECT_TRUE(sees("林若华"));
}

}  // namespace
}  // namespace ovri
