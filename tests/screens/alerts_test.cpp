#include "engine/log.h"
#include "engine/storage.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/askWhichWay.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/OpenEffectModule.h"
#include "ovri/module/common/TouchBlock.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"
#include "ovri/module/waitModule/WaitModule.h"
#include "standin/GameServer.h"
#include "tests/screens/OverlayTest.h"
#include "widgets/UIScrollView.h"

namespace ovri {
namespace {

using namespace testing;
using namespace AlertNoShowTips;
using enum AlertMode;

class Alerts : public OverlayTest {
protected:
    /// Asks, and notes the answers.
    Ref<Node> ask(AlertOptions options = {}) {
        options.type = "question";
        options.text = "真的吗";
        return showAlert(options, [this](AlertAnswer answer) {
            answers.push_back(answer.tag);
            return afterAnswer;
        });
    }
    void offerRelogin(AutoConfirm confirm) {
        the<AlertManager>().showReloginAlert("relogin", "断开了", confirm, [this](AlertAnswer answer) {
            answers.push_back(answer.tag);
            return afterAnswer;
        });
    }
    void remember(const char* choice) {
        ask({.noShowTip = choice});
        tap(choice);
        tap("取 消");
        step();  // no finger asks what follows
    }

    std::vector<AlertMode> answers;
    AfterAnswer afterAnswer = AfterAnswer::Close;
};

TEST_F(Alerts, EachButtonAnswersWithItsTagAndCloses) {
    for (const auto& [mode, key] : {std::pair{YES_NO, "确 定"}, {YES_NO, "取 消"}, {OK, "确 定"}, {CANCEL, "确 定"}}) {
        ask({.mode = mode});
        EXPECT_EQ(sees("取 消"), mode == YES_NO);
        tap(key);
        EXPECT_FALSE(sees("真的吗"));
    }
    EXPECT_THAT(answers, ElementsAre(YES, NO, OK, OK));
}

TEST_F(Alerts, APlainActionFollowsOnlyAYes) {
    int bought = 0;
    for (const char* key : {"取 消", "确 定"}) {
        showAlert({.type = "buy"}, [&] { ++bought; });
        tap(key);
    }
    EXPECT_EQ(bought, 1);
}

TEST_F(Alerts, OneBoxOfATypeIsOpenAndNoneWithoutAType) {
    EXPECT_TRUE(ask());
    wait(1);
    EXPECT_THAT(sounds(), SizeIs(1));
    EXPECT_FALSE(showAlert({.type = "question"}, [] { FAIL(); }));
    tap("确 定");
    EXPECT_THAT(answers, ElementsAre(YES));

    EXPECT_FALSE(showAlert({.text = "无名"}));
    EXPECT_EQ(tip(), "请设置alertType");
}

TEST_F(Alerts, TheBoxIsModalAndOnlyTouchesBesideItReachTheMaskHandler) {
    int beside = 0;
    ask({.clickMaskHandler = [&] { ++beside; }});
    tap("真的吗");
    EXPECT_FALSE(gameTakesTouches());
    EXPECT_EQ(beside, 1);
    EXPECT_TRUE(sees("真的吗"));
    dispatchEvent(EventName::CLOSE_COSTPANEL_ALERT);
    EXPECT_TRUE(gameTakesTouches());
    EXPECT_THAT(answers, IsEmpty());
}

TEST_F(Alerts, AHandlerMayKeepItsBoxOrPutANewOneInItsPlace) {
    afterAnswer = AfterAnswer::StayOpen;
    ask();
    tap("确 定");
    tap("取 消");
    EXPECT_THAT(answers, ElementsAre(YES, NO));
    the<AlertManager>().clearAlert("question");

    showAlert({.type = "question"}, [this] {
        the<AlertManager>().clearAlertAll();
        ask();
    });
    tap("确 定");
    EXPECT_TRUE(sees("真的吗"));
    EXPECT_FALSE(ask());
}

TEST_F(Alerts, AHandlerThatFailsLeavesNoBoxBehind) {
    showAlert({.type = "question", .mode = OK}, [] { throw Error("no row"); });
    tap("确 定");
    EXPECT_TRUE(gameTakesTouches());
    EXPECT_THAT(takeErrors(), SizeIs(1));
}

TEST_F(Alerts, TheBackKeyClosesWhatOnlyTellsAndGivesNoAnswerThatLeadsOn) {
    const auto withstandsTheKey = [this](std::string_view type) {
        wait(0.5);
        back();
        wait(0.1);
        return the<AlertManager>().getAlert(type) != nullptr;
    };
    showAlert({.type = "news", .mode = OK});
    EXPECT_FALSE(withstandsTheKey("news"));
    askWhichWay({.type = "ways"}, [](AlertAnswer) { FAIL(); });
    EXPECT_FALSE(withstandsTheKey("ways"));
}

TEST_F(Alerts, ALongMessageStaysBetweenTitleAndKeysAndScrollsToItsEnd) {
    const Ref<Node> box = showAlert({.type = "question", .text = String(600, 'w')});
    const auto* view = dynamic_cast<UIScrollView*>(box->find("message"));
    ASSERT_TRUE(view);
    const Rect window = view->getViewRectInWorldSpace();
    EXPECT_GE(window.y, box->find("yesBtn")->worldBox().top());
    EXPECT_LE(window.top(), placeOf("提示").y - 10);

    const Ref<Node> message = view->getScrollNode();
    EXPECT_NEAR(message->worldBox().top(), window.top(), 1);
    drag(window.centre(), window.centre() + Point{0, 2000}, 0.5);
    wait(2);
    EXPECT_NEAR(message->worldBox().y, window.y, 1);
}

TEST_F(Alerts, ATickedChoiceAnswersYesForAsLongAsItHolds) {
    struct Case {
        const char* choice;
        bool afterRelogin, afterRestart, nextMonth;
    };
    for (const Case& each : {Case{NO_TIP_TODAY, true, true, false}, Case{NO_TIP_TODAY_AND_BUYUSE, true, true, false},
                             Case{NO_TIP_THIS_LOGIN, true, false, false}, Case{NO_TIP_EVER, true, true, true},
                             Case{"别的", false, false, false}}) {
        SCOPED_TRACE(each.choice);
        const auto remembered = [&] {
            answers.clear();
            const bool asked = ask({.noShowTip = each.choice}) != nullptr;
            the<AlertManager>().clearAlertAll();
            return !asked && answers == std::vector{YES};
        };
        restartAt({2026, 3, 15, 12});
        storage().erase("question");
        remember(each.choice);
        registry().reinitAll();
        EXPECT_EQ(remembered(), each.afterRelogin);
        restartAt({2026, 3, 15, 23});
        EXPECT_EQ(remembered(), each.afterRestart);
        restartAt({2026, 4, 15, 12});
        EXPECT_EQ(remembered(), each.nextMonth);
    }
}

TEST_F(Alerts, TodaysChoiceAnswersOnlyItsLikeAndEndsAtMidnight) {
    restartAt({2026, 3, 15, 23, 59, 50});
    remember(NO_TIP_TODAY);
    EXPECT_FALSE(ask({.today = true}));
    for (const auto& box :
         {std::function([&] { return ask(); }), std::function([&] { return ask({.noShowTip = NO_TIP_EVER}); }),
          std::function([] { return showAlert({.type = "question", .today = true}); })}) {
        EXPECT_TRUE(box());
        the<AlertManager>().clearAlertAll();
    }
    wait(10);
    EXPECT_TRUE(ask({.today = true}));
}

TEST_F(Alerts, AChoiceBindsOnlyTheAccountThatMadeIt) {
    for (const char* choice : {NO_TIP_TODAY, NO_TIP_THIS_LOGIN}) {
        the<RoleManager>().setRoleId(1);
        remember(choice);
        EXPECT_FALSE(ask({.noShowTip = choice}));
        the<RoleManager>().setRoleId(2);
        EXPECT_TRUE(ask({.noShowTip = choice}));
        the<AlertManager>().clearAlertAll();
    }
}

TEST_F(Alerts, ALeaveAlertCanBePressedWhateverCoveredTheScreen) {
    ask();
    coverEverything();
    the<AlertManager>().showLeaveTips("leave", "再见");
    tap("确 定");
    EXPECT_TRUE(engine().hasQuit());
    EXPECT_THAT(answers, IsEmpty());
}

TEST_F(Alerts, SoCanTheOfferToReconnectOverAQuestionEvenIfTheCoversComeAfterIt) {
    ask();
    offerRelogin(AutoConfirm::No);
    coverEverything();
    wait(6);
    EXPECT_FALSE(isOpen("OpenEffectMod"));
    tap("离开");
    EXPECT_THAT(answers, ElementsAre(NO));
}

TEST_F(Alerts, TheOfferToReconnectCountsDownAndAcceptsItselfOnce) {
    offerRelogin(AutoConfirm::AfterCountdown);
    for (int left = 5; left > 0; --left) {
        EXPECT_TRUE(sees(join("确定(", left, ")")));
        EXPECT_THAT(answers, IsEmpty());
        wait(1);
    }
    EXPECT_FALSE(sees("断开了"));
    wait(3);
    EXPECT_THAT(answers, ElementsAre(YES));
}

TEST_F(Alerts, APressOrAClearingEndsTheCountdown) {
    offerRelogin(AutoConfirm::AfterCountdown);
    the<AlertManager>().clearAlertAll();
    afterAnswer = AfterAnswer::StayOpen;
    offerRelogin(AutoConfirm::AfterCountdown);
    wait(2);
    tap("离开");
    wait(6);
    tap("确定(3)");
    EXPECT_THAT(answers, ElementsAre(NO, YES));
}

TEST_F(Alerts, AnExplanationGrowsWithItsTextAndClosesAtATouch) {
    const auto heightOf = [this](std::string_view text) {
        put<HelpButton>(layer(LAYER::FRAME_LAYER), {.help = String(text), .boxWidth = 500, .x = 100, .y = 900});
        tap(Point{100, 900});
        const Size plate = the<AlertManager>().getAlert(AlertType::TANHAO_TIPS_TEXT)->children()[1]->size();
        EXPECT_EQ(plate.width, 500);
        EXPECT_TRUE(sees(getLang(text).substr(0, 3)));
        EXPECT_FALSE(gameTakesTouches());
        EXPECT_TRUE(gameTakesTouches());
        return plate.height;
    };
    EXPECT_EQ(heightOf("activity_1001"), lineHeight(20) + 40);
    EXPECT_EQ(heightOf("一\n二\n三"), 3 * lineHeight(20) + 2 + 40);
}

using Covers = OverlayTest;

TEST_F(Covers, TheWaitingLayerGoesAtTheFirstCloseAndKeepsItsFirstCaption) {
    const auto captioned = [] { return !visibleControls("reconnectSprite").empty(); };
    dispatchEvent(EventName::CLOSE_WAITING_LAYER);
    dispatchEvent(EventName::OPEN_WAITING_LAYER, {});
    dispatchEvent(EventName::OPEN_WAITING_LAYER, {.showReconn = true});
    EXPECT_FALSE(gameTakesTouches());
    EXPECT_FALSE(captioned());
    dispatchEvent(EventName::CLOSE_WAITING_LAYER);
    EXPECT_TRUE(gameTakesTouches());
    dispatchEvent(EventName::OPEN_WAITING_LAYER, {.showReconn = true});
    EXPECT_TRUE(captioned());
    close("WaitMod");
    EXPECT_TRUE(gameTakesTouches());
}

TEST_F(Covers, TheCurtainPartsWhenItsWaitIsOver) {
    const Callback dataArrives = [] { dispatchEvent(EventName::STAR_PLAY_OPEN_EFFECT); };
    const Callback refusal = [this] { server().push(ErrCodeNotify{.code = 10117}); };
    const Callback forTheConnection = [] { open("OpenEffectMod", OpenEffectData{.isDelay = true}); };
    struct Case {
        Callback opening;
        Callback meanwhile;  // at 0.5 and at 1 second
        double goneAt;
    };
    const Case cases[] = {{[] { open("OpenEffectMod", LoadData::fromJson(R"({"delay": true})")); }, [] {}, 1.5},
                          {openCurtain, dataArrives, 2},
                          {openCurtain, refusal, 2.1},
                          {openCurtain, [] {}, 5.5},
                          {forTheConnection, dataArrives, 2},
                          {forTheConnection, refusal, 11}};  // the end of our patience
    for (const Case& each : cases) {
        const double start = now();
        each.opening();
        for (int i = 0; i < 2; ++i) {
            wait(0.5);
            each.meanwhile();
        }
        EXPECT_FALSE(gameTakesTouches());
        waitUntil([] { return !isOpen("OpenEffectMod"); });
        EXPECT_NEAR(now() - start, each.goneAt, 0.1);
    }
}

TEST_F(Covers, TheMaskFallsAtTheFirstHideWithItsOwnerAtAnErrorAndAtARelogin) {
    std::optional<TouchBlock> first, second;
    const Callback ends[] = {[&] { second->hide(); }, [&] { first.reset(); }, [] { registry().reinitAll(); },
                             [this] { refuse(10117); }};
    for (const Callback& end : ends) {
        first.emplace().show("first");
        second.emplace().show("second");
        EXPECT_FALSE(gameTakesTouches());
        end();
        EXPECT_TRUE(gameTakesTouches());
    }
    second->show("again");
    first.reset();
    EXPECT_FALSE(gameTakesTouches());
}

}  // namespace
}  // namespace ovri
