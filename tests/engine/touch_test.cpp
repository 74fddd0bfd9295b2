#include "engine/hittest.h"
#include "tests/support/EngineTest.h"

namespace ovri {
namespace {

constexpr Point INSIDE{50, 50}, ELSEWHERE{400, 400};

char signOf(Phase phase) {
    return "(~)x"[static_cast<int>(phase)];
}

/// Nodes write their name and a sign for each phase: "a( a~ a) " is a drag on a, "ax " a cancel.
class Touches : public EngineTest {
protected:
    Ref<Node> area(Borrowed<Node> parent, const char* name, TouchHandler handler = {}) {
        auto node = put<Node>(parent, {.width = 100, .height = 100});
        node->onTouch([this, name, handler](const Touch& touch) {
            const bool claims = !handler || handler(touch);
            _heard += String(name) + signOf(touch.phase) + " ";
            return claims;
        });
        return node;
    }

    static TouchHandler on(Phase phase, std::function<void(const Touch&)> deed) {
        return [=](const Touch& touch) {
            if (touch.phase == phase) deed(touch);
            return true;
        };
    }

    String heard() { return std::exchange(_heard, {}); }

    String _heard;
};

TEST_F(Touches, AreOfferedInTheReverseOfTheDrawingOrder) {
    const auto refuse = [](const Touch&) { return false; };
    area(layer(2), "top", refuse)->setOpacity(0);
    const auto parent = area(layer(1), "parent", refuse);
    area(parent, "front", refuse);
    area(parent, "behind", refuse)->setZ(-1);
    const auto off = area(layer(1), "off"), hidden = area(layer(1), "hidden");
    area(off, "child", refuse);
    area(hidden, "unseen");
    off->setTouchEnabled(false);
    hidden->setVisible(false);
    area(layer(2), "aside")->setX(60);
    drag(INSIDE, ELSEWHERE);
    EXPECT_EQ(heard(), "top( child( front( parent( behind( ");
}

TEST_F(Touches, AClaimKeepsTheDragAndSwallowsUnlessToldNotTo) {
    area(scene(), "sea");
    area(scene(), "ground");
    area(scene(), "house", [](const Touch& touch) { return touch.phase == Phase::Began; })->setSwallow(false);
    drag(INSIDE, ELSEWHERE, 0);
    EXPECT_EQ(heard(), "house( ground( house~ ground~ house) ground) ");

    put<Node>(scene(), {.width = 100, .height = 100})->setTouchEnabled(true);
    tap(INSIDE);
    EXPECT_EQ(heard(), "");
}

TEST_F(Touches, WhatAHandlerShowsOrSwitchesOffDoesNotGetTheTouch) {
    area(scene(), "ground");
    const auto shown = area(scene(), "shown"), off = area(scene(), "off");
    shown->setVisible(false);
    area(scene(), "front", [&](const Touch&) {
        shown->setVisible(true);
        off->setTouchEnabled(false);
        area(scene(), "new");
        return false;
    });
    tap(INSIDE);
    EXPECT_EQ(heard(), "front( ground( ground) ");
}

TEST_F(Touches, InAScrollViewAControlSwallowsOnlyFromWhatLiesBehindAndOneTouchIsOneTap) {
    String tapped;
    const auto tapper = [&](const char* name) {
        return on(Phase::Ended, [&tapped, name](const Touch& touch) { tapped += touch.takeTap() ? name : ""; });
    };
    area(scene(), "behind");
    const auto view = area(scene(), "view");
    view->setScrolls(true);
    view->setSwallow(false);
    area(area(view, "row", tapper("row")), "button", tapper("button"));
    tap(INSIDE);
    EXPECT_EQ(heard(), "button( row( view( button) row) view) ");
    tap(INSIDE);
    EXPECT_EQ(tapped, "buttonbutton");
}

TEST_F(Touches, AHandOverCancelsTheOthers) {
    area(scene(), "list");
    area(scene(), "slider", on(Phase::Moved, &Touch::takeAlone))->setSwallow(false);
    area(scene(), "row")->setSwallow(false);
    drag(INSIDE, ELSEWHERE, 0);
    EXPECT_EQ(heard(), "row( slider( list( row~ slider~ rowx listx slider) ");
}

TEST_F(Touches, CancelledComesOnceAndAfterTheRunningHandler) {
    const std::pair<const char*, std::function<void(Node&)>> causes[] = {
        {"removed", &Node::remove},
        {"parent disposed", [](Node& node) { node.parent()->dispose(); }},
        {"off and on", [](Node& node) { node.setTouchEnabled(false), node.setTouchEnabled(true); }},
    };
    const std::pair<Phase, const char*> moments[] = {
        {Phase::Began, "a( ax "}, {Phase::Moved, "a( a~ ax "}, {Phase::Ended, "a( a~ a) "}};
    area(layer(0), "behind");
    for (const auto& [what, cause] : causes) {
        for (const auto& [phase, expected] : moments) {
            Node* node = nullptr;
            node = area(put<Node>(layer(1)), "a", on(phase, [&](const Touch&) { cause(*node); })).get();
            drag(INSIDE, ELSEWHERE, 0);
            EXPECT_EQ(heard(), expected) << what;
            layer(1).removeChildren();
            wait(0.3);  // or the next press would be a hasty one
        }
    }
}

TEST_F(Touches, AHastySecondTapIsNotMeantForWhatHasComeUnderTheFinger) {
    area(layer(0), "a", on(Phase::Ended, [&](const Touch&) { area(layer(1), "b"); }));
    tap(INSIDE);
    EXPECT_EQ(heard(), "a( a) ");
    tap(INSIDE);
    EXPECT_EQ(heard(), "") << "b has just appeared";
    tap(INSIDE + Point{20, 10});
    EXPECT_EQ(heard(), "") << "a finger does not hit the same point twice";
    wait(0.3);
    tap(INSIDE);
    tap(INSIDE);
    EXPECT_EQ(heard(), "b( b) b( b) ");

    wait(0.3);
    layer(1).removeChildren();
    for (int swipe = 0; swipe < 2; ++swipe) {
        area(layer(1), "c");
        drag(INSIDE, ELSEWHERE, 0);
    }
    EXPECT_EQ(heard(), "c( c~ c) c( c~ c) ") << "swipes may follow each other at any pace";
    area(layer(1), "d");
    tap(INSIDE);
    EXPECT_EQ(heard(), "d( d) ") << "and a tap may follow a swipe";
}

TEST_F(Touches, ASecondTapIsHastyOnceTheFirstIsSpent) {
    bool sends = true;
    area(layer(0), "a", on(Phase::Ended, [&](const Touch& touch) {
             touch.takeTap();
             if (sends) spendTap();
         }));
    const auto drum = [&] {
        wait(1);
        for (int i = 0; i < 5; ++i) {
            tap(INSIDE);
            wait(0.14);
        }
        return heard();
    };
    EXPECT_EQ(drum(), "a( a) a( a) a( a) ") << "it works on for who means it";
    sends = false;
    EXPECT_EQ(drum(), "a( a) a( a) a( a) a( a) a( a) ");
}

TEST_F(Touches, WhatATimerSendsSpendsNoTap) {
    area(layer(0), "a");
    tap(INSIDE);
    step();
    spendTap();
    tap(INSIDE);
    EXPECT_EQ(heard(), "a( a) a( a) ");
}

TEST_F(Touches, AHastyFingerMayDragButTapsNothing) {
    String tapped;
    area(layer(0), "a", on(Phase::Ended, [&](const Touch&) {
             area(layer(1), "b", on(Phase::Ended, [&](const Touch& touch) { tapped = touch.takeTap() ? "b" : ""; }));
         }));
    tap(INSIDE);
    drag(INSIDE, INSIDE + Point{0, 30}, 0);
    EXPECT_EQ(heard(), "a( a) b( b~ b) ");
    EXPECT_EQ(tapped, "");
}

TEST_F(Touches, WhatAnAnswerBringsNeedsAMoment) {
    String tapped;
    const auto key = on(Phase::Ended, [&](const Touch& touch) { tapped += touch.takeTap() ? "b" : ""; });
    struct News : Node {
        News() { letSettle(*this); }
    };
    const auto open = [&] {
        const auto box = make<News>();
        layer(1).add(box);
        area(box, "b", key);
    };
    area(scene(), "a", on(Phase::Ended, [&](const Touch&) { open(); }))->setX(300);
    tap(INSIDE + Point{300, 0});
    tap(INSIDE);
    EXPECT_EQ(std::exchange(tapped, {}), "b") << "what the finger itself has brought is known";
    heard();

    wait(0.3);
    open();
    tap(INSIDE);
    EXPECT_EQ(heard(), "");
    drag(INSIDE, INSIDE + Point{0, 30}, 0);
    EXPECT_EQ(heard(), "b( b~ b) ");
    EXPECT_EQ(tapped, "");
    wait(0.3);
    press(INSIDE);
    step();
    open();
    release(INSIDE);
    EXPECT_EQ(tapped, "") << "it has come while the finger was down";
    wait(0.3);
    tap(INSIDE);
    EXPECT_EQ(tapped, "b");
}

TEST_F(Touches, WhatATapDoesAMomentLaterIsItsDoingToo) {
    area(scene(), "house",
         on(Phase::Ended,
            [&](const Touch&) {
                scene().after("flash", 0.1, [&] {
                    resumeTap();
                    letSettle(*area(layer(1), "menu"));
                });
            }))
        ->setX(300);
    tap(INSIDE + Point{300, 0});
    wait(0.1);
    heard();
    tap(INSIDE);
    EXPECT_EQ(heard(), "menu( menu) ");
}

TEST_F(Touches, AreMeantForTheQuestionOfTheTapBefore) {
    String question, told;
    const auto key = area(scene(), "", on(Phase::Ended, [&](const Touch&) {
                              if (!question.empty()) told += isMeantFor(question) ? "meant " : "asked ";
                          }));
    const auto tapFor = [&](const char* what, double pause, Point at = INSIDE) {
        question = what;
        tap(at);
        wait(pause);
        return std::exchange(told, {});
    };
    EXPECT_EQ(tapFor("", 0.8), "");
    EXPECT_EQ(tapFor("speed", 0.8), "asked ") << "the key has only just become one that pays";
    EXPECT_EQ(tapFor("speed", 0.8), "meant ");
    EXPECT_EQ(tapFor("buy", 0.8), "asked ");
    EXPECT_EQ(tapFor("sell", 1, INSIDE + Point{45, 0}), "asked ") << "it is still the same key";
    EXPECT_EQ(tapFor("speed", 2), "meant ") << "the finger has rested";
    noteAnswer(INSIDE);
    tap(ELSEWHERE);
    EXPECT_EQ(tapFor("buy", 2), "asked ") << "he has waited for an answer";
    letSettle(*key);
    wait(0.8);
    EXPECT_EQ(tapFor("speed", 0), "asked ") << "an answer has brought it";
}

TEST_F(Touches, TheSystemTheBackgroundAndALostReleaseCancel) {
    Node& node = *area(scene(), "a");
    press(INSIDE);
    send(TouchInput{Phase::Cancelled});
    press(INSIDE);
    send(AppEvent::Background);
    send(AppEvent::Foreground);
    release(INSIDE);
    press(INSIDE);
    press(INSIDE);
    node.run(leave());
    step();
    EXPECT_EQ(heard(), "a( ax a( ax a( ax a( ax ");
}

TEST_F(Touches, AHandlerMayReplaceItselfOrFail) {
    area(scene(), "behind");
    const auto node = put<Node>(scene(), {.width = 100, .height = 100});
    node->onTouch([&, message = String(40, 'e')](const Touch&) -> bool {
        node->onTouch({});
        throw Error(message);
    });
    tap(INSIDE);
    EXPECT_EQ(heard(), "behind( behind) ");
    EXPECT_THAT(takeErrors(), testing::ElementsAre(String(40, 'e')));
}

TEST_F(Touches, ClipsCutTouchesButTheClippingNodeKeepsTheDrag) {
    const auto view = area(scene(), "view");
    view->setSize({});
    view->setClip(Rect{0, 0, 200, 60});
    Point way;
    area(view, "row", on(Phase::Moved, [&](const Touch& touch) { way += touch.delta(); }))->setSwallow(false);

    tap({50, 80});
    EXPECT_EQ(heard(), "");
    tap({150, 30});
    EXPECT_EQ(heard(), "view( view) ");
    press(INSIDE);
    move({50, 80});
    move({55, 50});
    release({50, 80});
    EXPECT_EQ(heard(), "row( view( view~ row~ view~ rowx view) ");
    EXPECT_EQ(way, (Point{5, 0}));
    press({50, 55});
    release({50, 65});
    EXPECT_EQ(heard(), "row( view( row) view) ") << "a thumb slips, and still taps";
}

TEST_F(Touches, KnowTheirWayAndHowLongTheyWereHeld) {
    Touch last;
    area(scene(), "a", on(Phase::Ended, [&](const Touch& touch) { last = touch; }));
    press(INSIDE);
    move({60, 50});
    step(58);
    release({70, 55});
    EXPECT_EQ(last.start, INSIDE);
    EXPECT_EQ(last.delta(), (Point{10, 5}));
    EXPECT_EQ(last.held, 2);
}

TEST_F(Touches, ASecondFingerOnAHolderIsIgnoredButSwallowed) {
    area(scene(), "behind")->setSize({500, 500});
    area(scene(), "a");
    press(INSIDE);
    press(INSIDE, 1);
    release(INSIDE, 1);
    press(ELSEWHERE, 1);
    release(INSIDE);
    release(ELSEWHERE, 1);
    EXPECT_EQ(heard(), "a( behind( a) behind) ");
}

TEST_F(Touches, AFingerTapsNothingUnderWhatAnotherHasOpened) {
    for (const bool opens : {false, true}) {
        String taps;
        const auto tapper = [&taps](const char* name) {
            return on(Phase::Ended, [&taps, name](const Touch& touch) { taps += touch.takeTap() ? name : ""; });
        };
        area(scene(), "palm", tapper("palm "));
        area(scene(), "key",
             on(Phase::Ended,
                [&](const Touch& touch) {
                    taps += touch.takeTap() ? "key " : "";
                    if (opens) put<Node>(scene(), {.width = 640, .height = 960})->setTouchEnabled(true);
                }))
            ->setX(300);
        press(INSIDE);
        press(INSIDE + Point{300, 0}, 1);
        release(INSIDE + Point{300, 0}, 1);
        release(INSIDE);
        EXPECT_EQ(taps, opens ? "key " : "key palm ");
        wait(0.3);
    }
}

TEST_F(Touches, AFingerThatRestsOnAKeyLeavesTheListToTheNext) {
    String taps;
    const auto view = area(scene(), "view");
    view->setSize({600, 600});
    view->setScrolls(true);
    const auto tapper = [&taps](const char* name) {
        return on(Phase::Ended, [&taps, name](const Touch& touch) { taps += touch.takeTap() ? name : ""; });
    };
    area(view, "palm", tapper("palm "));
    area(view, "key", tapper("key "))->setX(300);
    press(INSIDE);
    wait(0.6);
    press(INSIDE + Point{300, 0}, 1);
    release(INSIDE + Point{300, 0}, 1);
    release(INSIDE);
    EXPECT_EQ(heard(), "palm( view( viewx key( view( key) view) palm) ");
    EXPECT_EQ(taps, "key palm ");
}

TEST_F(Touches, AFingerThatGoesOnDraggingKeepsTheList) {
    const auto view = area(scene(), "view");
    view->setSize({600, 600});
    press(INSIDE);
    for (int moves = 1; moves <= 20; ++moves) move(INSIDE + Point{0, 20.0 * moves});
    heard();
    press(ELSEWHERE, 1);
    move(INSIDE);
    EXPECT_EQ(heard(), "view~ ");
}

TEST_F(Touches, WhoHoldsAKeyThatWantsToBeHeldIsNotResting) {
    area(scene(), "talk", on(Phase::Began, &Touch::takeAlone));
    press(INSIDE);
    wait(1);
    press(INSIDE, 1);
    release(INSIDE);
    EXPECT_EQ(heard(), "talk( talk) ");
}

TEST_F(Touches, TheGroundGetsBothFingersTogether) {
    put<Node>(scene(), {.width = 500, .height = 500})->onTouches([this](const Fingers& fingers) {
        const double spread = fingers.second ? (fingers.second->at - fingers.first.at).length() : 0;
        _heard += signOf(fingers.phase) + std::to_string(static_cast<int>(spread)) + " ";
        return true;
    });
    area(scene(), "house", [](const Touch&) { return true; })->setSwallow(false);
    press({10, 0});
    press({40, 0}, 1);
    move({200, 0}, 1);
    move({100, 0});
    release({200, 0}, 1);
    press({300, 0}, 1);
    release({100, 0});
    EXPECT_EQ(heard(), "house( (0 ~30 ~190 house~ ~100 ~0 ~200 house) )200 ");
}

TEST(Diamond, IsATurnedRectangleOfHalfTheHeight) {
    const Size size{100 * std::sqrt(2.0), 100 * std::sqrt(2.0)};
    for (const Point inside : {Point{100, 0}, {0, -50}, {-50, 25}}) EXPECT_TRUE(insideDiamond(inside, size));
    for (const Point outside : {Point{101, 0}, {0, 51}, {-50, -26}}) EXPECT_FALSE(insideDiamond(outside, size));
}

}  // namespace
}  // namespace ovri
