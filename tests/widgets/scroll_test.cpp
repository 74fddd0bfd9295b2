#include "engine/load.h"
#include "tests/support/EngineTest.h"
#include "widgets/Shield.h"
#include "widgets/UIPushButton.h"
#include "widgets/UIScrollView.h"

namespace ovri {
namespace {

using namespace testing;
using enum ScrollEvent::Kind;

constexpr Point FINGER{200, 300};
constexpr double AT_TOP = -1600, AT_BOTTOM = 0;

/// A window of 400 x 400 at (50, 100), over a content 2000 high.
class Scrolling : public EngineTest {
protected:
    void open(double y, UIScrollView::Options options = {.direction = Direction::Vertical}, Size size = {400, 2000}) {
        if (view) view->remove();
        options.x = 50;
        options.y = 100;
        options.width = options.height = 400;
        view = put<UIScrollView>(scene(), options);
        content = placed<Node>({.y = y, .width = size.width, .height = size.height});
        view->addScrollNode(content).onScroll([this](const ScrollEvent& event) { heard.push_back(event.kind); });
        heard.clear();
    }

    /// One move in each frame, then the release and time to come to rest.
    void swipe(std::vector<double> moves) {
        wait(0.6);  // or the finger would not mean what has just been opened
        Point at = FINGER;
        press(at);
        for (const double dy : moves) move(at += {0, dy});
        release(at);
        wait(1);
    }

    Ref<UIScrollView> view;
    Ref<Node> content;
    std::vector<ScrollEvent::Kind> heard;
};

TEST_F(Scrolling, SpringsBackWhenItsDragIsCancelled) {
    open(AT_TOP);
    press(FINGER);
    move(FINGER - Point{0, 150});
    view->setTouchEnabled(false);
    wait(1);
    EXPECT_NEAR(content->y(), AT_TOP, 1e-6);
}

TEST_F(Scrolling, FollowsFlingsAndSpringsBack) {
    const struct {
        const char* what;
        double from;
        std::vector<double> moves;
        double to;
        std::vector<ScrollEvent::Kind> events;
    } cases[] = {
        {"a shake is a click", -800, {4, -8}, -800, {Began, Clicked}},
        {"shakes are not made up", -800, {4, 1}, -799, {Began, Moved, Ended}},
        {"a slow release stays", -800, {30, 9}, -761, {Began, Moved, Moved, Ended}},
        {"a fast one glides on", -800, {30, 10}, -700, {Began, Moved, Moved, Ended}},
        {"pulled past the top", AT_TOP, {-80}, AT_TOP, {Began, Moved, Ended, ScrollEnd}},
        {"flung past the bottom", -100, {90}, AT_BOTTOM, {Began, Moved, Ended, ScrollEnd}},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.what);
        open(each.from);
        swipe(each.moves);
        EXPECT_THAT(content->position(), isNear(Point{0, each.to}));
        EXPECT_EQ(heard, each.events);
    }
}

TEST_F(Scrolling, TheManySmallMovesOfAMouseFlingLikeOneLargeMove) {
    open(-800);
    press(FINGER);
    move(FINGER + Point{0, 20});
    for (int dy = 22; dy <= 40; dy += 2) engine().inject(TouchInput{Phase::Moved, FINGER + Point{0, 1.0 * dy}});
    step();
    engine().inject(TouchInput{Phase::Moved, FINGER + Point{0, 42}});
    release(FINGER + Point{0, 42});
    wait(1);
    EXPECT_NEAR(content->y(), -800 + 42 + 6 * 20, 1e-6);
}

TEST_F(Scrolling, AThumbThatSlipsStillClicks) {
    open(-800);
    int clicked = 0;
    put<UIPushButton>(content, {.text = "领取", .x = 150, .y = 1000, .click = [&] { ++clicked; }});
    drag(FINGER, FINGER + Point{25, 4});
    drag(FINGER, FINGER + Point{4, 14});
    EXPECT_EQ(clicked, 2);
    drag(FINGER, FINGER + Point{4, 25});
    EXPECT_EQ(clicked, 2);
}

TEST_F(Scrolling, AFingerThatRestsBeforeItLiftsDoesNotFling) {
    open(-800);
    press(FINGER);
    move(FINGER + Point{70, 50});
    wait(0.3);
    release(FINGER + Point{70, 50});
    wait(1);
    EXPECT_THAT(content->position(), isNear(Point{0, -750}));
}

TEST_F(Scrolling, AHardFlingKeepsTheContentInSightAndWithoutBounceAtTheEdge) {
    for (const bool bounce : {true, false}) {
        open(-300, {.direction = Direction::Vertical, .bounce = bounce});
        drag(FINGER, FINGER + Point{0, 190}, 0);
        double furthest = content->y();
        for (int frame = 0; frame < 30; ++frame, step()) furthest = std::max(furthest, content->y());
        EXPECT_NEAR(furthest, bounce ? 100 : 0, 1e-6);
        EXPECT_NEAR(content->y(), AT_BOTTOM, 1e-6);
    }
}

TEST_F(Scrolling, ATapThatStopsTheSpringBackLetsItGoOn) {
    open(AT_TOP);
    std::vector<Point> ways;
    view->onElasticScroll([&](Point way) { ways.push_back(way); });
    drag(FINGER, FINGER - Point{0, 120});
    EXPECT_THAT(ways, ElementsAre(isNear(Point{0, 120})));
    tap(FINGER);
    wait(1);
    EXPECT_NEAR(content->y(), AT_TOP, 1e-6);
}

TEST_F(Scrolling, SmallContentGoesToTheTopLeftAndTakesNoTouchBesideIt) {
    open(150, {}, {200, 100});
    tap({400, 150});
    EXPECT_THAT(heard, IsEmpty());
    drag(FINGER, FINGER + Point{60, -60});
    wait(1);
    EXPECT_THAT(content->position(), isNear(Point{0, 300}));
}

TEST_F(Scrolling, ContentBesideTheEdgeSpringsBackOnlyTheWayItScrolls) {
    open(AT_TOP, {.direction = Direction::Vertical}, {300, 2000});
    content->setX(50);
    swipe({-80});
    EXPECT_THAT(content->position(), isNear(Point{50, AT_TOP}));
}

TEST_F(Scrolling, AScaledViewStaysUnderTheFinger) {
    open(-800);
    view->setScale(2);
    swipe({8, 8});
    EXPECT_NEAR(content->y(), -792, 1e-6);
}

TEST_F(Scrolling, AViewInsideKeepsTheDragsAlongItsOwnAxis) {
    for (const auto& [direction, outerY] : {std::pair{Direction::Vertical, -800}, {Direction::Horizontal, -792}}) {
        open(-800);
        auto inner = put<UIScrollView>(content, {.direction = direction, .y = 900, .width = 400, .height = 200});
        inner->addScrollNode(
            placed<Node>({.y = direction == Direction::Vertical ? -50.0 : 0, .width = 400, .height = 300}));
        swipe({8});
        EXPECT_NEAR(content->y(), outerY, 1e-6);
    }
}

TEST_F(Scrolling, TheMoveLockTurnsDragsIntoClicks) {
    open(-800);
    view->setMoveEnabled(false);
    swipe({50, 50});
    EXPECT_EQ(content->y(), -800);
    EXPECT_THAT(heard, ElementsAre(Began, Clicked));
}

TEST_F(Scrolling, ArrowsMoveABarOnlyWhileThereIsMore) {
    open(0, {.direction = Direction::Horizontal}, {550, 400});
    for (const auto& [dx, x] : {std::pair{100., 0.}, {-100, -100}, {-100, -150}, {-100, -150}, {100, -50}}) {
        view->actionMove({dx, 0});
        wait(1);
        EXPECT_NEAR(content->x(), x, 1e-6);
    }
}

TEST_F(Scrolling, ResetPositionGoesByTheScreenAndScrollToStartByTheWindow) {
    open(-800);
    view->scrollToStart();
    EXPECT_NEAR(content->y(), AT_TOP, 1e-6);
    view->resetPosition1();
    EXPECT_NEAR(content->worldBox().top(), 400 + 145, 1e-6);
}

TEST_F(Scrolling, TheBarShowsThePlaceDuringADrag) {
    textures().addSheet("ui/ui_0");
    open(-808, {.direction = Direction::Vertical, .scrollbarImgV = "#common/progress1.png"});
    const Node& bar = *view->children().front();
    press(FINGER);
    EXPECT_FALSE(bar.visible());
    move(FINGER + Point{0, 8});
    EXPECT_TRUE(bar.visible());
    EXPECT_THAT(bar.box(), isNear(Rect{400 - bar.width(), 160, bar.width(), 80}));
    release(FINGER);
    wait(0.4);
    EXPECT_FALSE(bar.visible());
}

TEST_F(Scrolling, FillsAGridFromTheTopLeft) {
    open(0);
    std::vector<Ref<Node>> nodes;
    for (int i = 0; i < 4; ++i) nodes.push_back(placed<Node>({.width = 120, .height = 100, .anchor = CENTER}));
    view->fill(nodes, {.itemSize = {120, 100}});
    EXPECT_THAT(nodes[2]->box(), isNear(Rect{270, 290, 120, 100}));
    EXPECT_THAT(nodes[3]->box(), isNear(Rect{10, 180, 120, 100}));
}

TEST_F(Scrolling, FollowsTheWheelToItsEdgesWhereAFingerWouldReachIt) {
    open(AT_TOP);
    const std::tuple<Point, double, double> turns[] = {
        {FINGER, 1, AT_TOP}, {FINGER, -2, AT_TOP + 160}, {{600, 300}, -2, AT_TOP + 160}, {FINGER, -99, AT_BOTTOM}};
    for (const auto& [at, turn, y] : turns) {
        send(WheelInput{at, turn});
        EXPECT_EQ(content->y(), y);
    }
    put<Shield>(scene());
    send(WheelInput{FINGER, 1});
    EXPECT_EQ(content->y(), AT_BOTTOM);
}

TEST_F(Scrolling, AFingerThatRestsOnAShieldLeavesTheHoleOpen) {
    int clicked = 0;
    put<UIPushButton>(scene(), {.text = "建造", .x = FINGER.x, .y = FINGER.y, .click = [&] { ++clicked; }});
    put<Shield>(scene(), {.centre = FINGER, .hole = {100, 100}});
    press({500, 800}, 1);
    tap(FINGER);
    EXPECT_EQ(clicked, 1);
    release({500, 800}, 1);
    tap(FINGER);
    EXPECT_EQ(clicked, 2);
}

TEST_F(Scrolling, ACloneScrollsByTheSameRules) {
    open(AT_TOP);
    const auto copy = view->setBounceable(false).clone(
        [](const Node& node) { return placed<Node>({.width = node.width(), .height = node.height()}); });
    view->remove();
    scene().add(copy);
    press(FINGER);
    move(FINGER - Point{0, 50});
    move(FINGER + Point{40, 30});
    EXPECT_EQ(copy->getScrollNode()->position(), (Point{0, AT_TOP + 80}));
}

}  // namespace
}  // namespace ovri
