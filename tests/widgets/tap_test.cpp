#include "engine/picture.h"
#include "tests/support/EngineTest.h"
#include "widgets/Shield.h"
#include "widgets/UIRichText.h"
#include "widgets/UIScrollView.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr Point MIDDLE{320, 480};

class Taps : public EngineTest {
protected:
    Callback count() {
        return [this] { ++_taps; };
    }
    int taps() { return std::exchange(_taps, 0); }

    Ref<Node> _node =
        put<Node>(layer(1), {.x = MIDDLE.x, .y = MIDDLE.y, .width = 200, .height = 200, .anchor = CENTER});
    int _taps = 0;
};

using BoundHandlers = EngineTest;

TEST_F(BoundHandlers, TakeTheArgumentOrNothingAndEndWithTheirOwner) {
    Owner owner;
    int sum = 0;
    const Handler<int> with = owner.bind([&](int number) { sum += number; }), without = owner.bind([&] { sum += 100; });
    auto doubled = owner.bind([](int number) { return 2 * number; });
    with(doubled(1));
    without(7);
    owner.dispose();
    with(5);
    EXPECT_EQ(sum, 102);
    EXPECT_EQ(doubled(1), 0);
}

TEST_F(Taps, BeyondTheLimitATapIsLostForGood) {
    struct Case {
        double limit;
        std::vector<Point> way;
        int taps;
    };
    const Case cases[] = {
        {10, {{10, -10}}, 1},
        {10, {{11, 0}}, 0},
        {15, {{0, 15}}, 1},
        {15, {{0, -16}}, 0},
        {15, {{10, 0}, {-10, 0}, {0, 0}}, 1},
        {10, {{11, 0}, {0, 0}}, 0},
        {0, {{0, 0}}, 1},
        {0, {{1, 0}}, 0},
    };
    for (const auto& [limit, way, expected] : cases) {
        onTap(_node, {.limit = limit}, count());
        press(MIDDLE);
        for (const Point offset : way) move(MIDDLE + offset);
        release(MIDDLE + way.back());
        EXPECT_EQ(taps(), expected) << "limit " << limit << ", first to " << way[0].x << ", " << way[0].y;
    }
}

TEST_F(Taps, ACancelledTouchRestoresTheScaleAndIsNoTap) {
    _node->setScale(-0.5, 0.5);
    onTap(_node, {.press = Press::Shrink}, count());
    press(MIDDLE);
    EXPECT_DOUBLE_EQ(_node->scaleX(), -0.49);
    send(TouchInput{Phase::Cancelled, MIDDLE});
    EXPECT_EQ(_node->scaleX(), -0.5);
    EXPECT_EQ(taps(), 0);
}

TEST_F(Taps, TheHighlightEndsWhenTheTapIsLost) {
    put<Picture>(_node, {.file = "image/common/btn_blue.png", .x = 100, .y = 100});
    onTap(_node, {.press = Press::Darken}, count());
    const Colour plain = engine().colourAt(MIDDLE);
    press(MIDDLE);
    EXPECT_NEAR(engine().colourAt(MIDDLE).b, plain.b * 0.4, 2);
    move(MIDDLE + Point{20, 0});
    EXPECT_EQ(engine().colourAt(MIDDLE), plain);
}

TEST_F(Taps, AHandlerMayReplaceItself) {
    onTap(_node, [this, word = String(100, 'x')] {
        onTap(_node, count());
        EXPECT_EQ(word.back(), 'x');
    });
    tap(MIDDLE);
    tap(MIDDLE);
    EXPECT_EQ(taps(), 1);
}

TEST_F(Taps, AFootprintIsADiamondThatSharesItsTouchWithTheGround) {
    int ground = 0;
    _node->setSize({640, 960});
    _node->onTouch([&](const Touch& touch) { return ground += touch.over(), true; });
    create45Touch(put<Node>(layer(2), {.x = MIDDLE.x, .y = MIDDLE.y}), {200, 200}, count());
    const std::pair<Point, int> cases[] = {{{0, 0}, 1}, {{-140, 0}, 1}, {{0, 70}, 1}, {{-90, 40}, 0}, {{0, 72}, 0}};
    for (const auto& [offset, expected] : cases) {
        tap(MIDDLE + offset);
        EXPECT_EQ(taps(), expected) << offset.x << ", " << offset.y;
    }
    drag(MIDDLE + Point{0, 66}, MIDDLE + Point{0, 74});
    EXPECT_EQ(taps(), 1) << "a thumb may slip off it";
    EXPECT_EQ(ground, 6);
}

TEST_F(Taps, ALongPressIsNoClick) {
    String heard;
    registerLongPressAndClickEvent(_node, {.click = [&] { heard += "click"; },
                                           .longPress = [&] { heard += "long "; },
                                           .pressEnd = [&] { heard += "end"; }});
    const std::tuple<double, TouchInput, const char*> cases[] = {
        {0, {Phase::Ended, MIDDLE + Point{19, 19}}, "click"},
        {0, {Phase::Ended, MIDDLE + Point{20, 0}}, ""},
        {1, {Phase::Ended, MIDDLE}, "long end"},
        {0, {Phase::Cancelled, MIDDLE}, ""},
    };
    for (const auto& [held, end, expected] : cases) {
        press(MIDDLE);
        if (held > 0) wait(held);
        send(end);
        wait(1);
        EXPECT_EQ(std::exchange(heard, {}), expected);
    }
    press(MIDDLE);
    _node->remove();
    wait(1);
    EXPECT_EQ(heard, "");
}

TEST_F(Taps, AShieldIsOpenOnlyInsideItsHole) {
    put<ColourLayer>(layer(0), {.colour = WHITE});
    onTap(_node, count());
    put<Shield>(layer(2), {.shape = "image/common/btn_blue.png", .centre = MIDDLE, .hole = {100, 100}});
    tap(MIDDLE + Point{-49, 0});
    EXPECT_EQ(taps(), 1);
    tap(MIDDLE + Point{-50, 0});
    EXPECT_EQ(taps(), 0);
    EXPECT_EQ(engine().colourAt(MIDDLE), WHITE);
    EXPECT_NEAR(engine().colourAt({20, 20}).r, 127, 2);
}

TEST_F(Taps, APressLeavesTheLookAsItFoundItAlsoWhenTheRowIsRefilledUnderTheFinger) {
    const auto picture = put<Picture>(_node, {.file = "image/common/btn_blue.png", .x = 100, .y = 100});
    setTint(picture, 0.5);
    _node->setScale(0.8);
    const Colour dimmed = engine().colourAt(MIDDLE);
    for (const Press look : {Press::Brighten, Press::Shrink}) {
        for (const bool refilled : {false, true}) {
            onTap(_node, {.press = look}, count());
            press(MIDDLE);
            if (refilled) onTap(_node, {.press = look}, count());
            release(MIDDLE);
            EXPECT_EQ(engine().colourAt(MIDDLE), dimmed);
            EXPECT_EQ(_node->scaleX(), 0.8);
            EXPECT_EQ(taps(), 1);
        }
    }
}

TEST_F(Taps, ScrollingIsNoLongPressAndALinkInARowActsAlone) {
    put<UIScrollView>(layer(1), {.width = 640, .height = 960})->addScrollNode(_node);
    registerLongPressAndClickEvent(_node, {count(), count(), count()});
    drag(MIDDLE, MIDDLE + Point{0, 200}, 0.5);
    EXPECT_EQ(taps(), 0);

    wait(1);
    onTap(_node, count());
    const auto text = put<UIRichText>(_node, {.touched = [this](const String&, Point) { _taps += 10; }});
    text->setTable({RichTextRun{.text = "申请加入", .touchable = true}});
    tap(text);
    EXPECT_EQ(taps(), 10);
}

}  // namespace
}  // namespace ovri
