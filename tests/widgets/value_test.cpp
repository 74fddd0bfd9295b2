#include "engine/load.h"
#include "tests/support/EngineTest.h"
#include "tests/support/nodes.h"
#include "widgets/TextEntry.h"
#include "widgets/UIBoxLayout.h"
#include "widgets/UIEasySlider.h"
#include "widgets/UIImage.h"
#include "widgets/UIScrollView.h"

namespace ovri {
namespace {

using testing::ElementsAre;

class Values : public EngineTest {
protected:
    Values() { textures().addSheet("ui/ui_0"); }
};

TEST_F(Values, ABarIsDrawnWithinItsEndsWhateverItIsGiven) {
    const std::pair<double, int> cases[] = {{25, 50}, {150, 200}, {-30, 0}, {NAN, 0}, {INFINITY, 200}};
    const Colour empty = engine().colourAt({0, 0});
    for (const Fill fill : {Fill::Scale, Fill::Clip}) {
        for (const bool fromRight : {false, true}) {
            const auto bar = put<UILoadingBar>(layer(1), {.image = "#common/progress1.png",
                                                          .fill = fill,
                                                          .fromRight = fromRight,
                                                          .x = 200,
                                                          .width = 200,
                                                          .height = 20});
            for (const auto& [value, filled] : cases) {
                bar->setPercent(value);
                for (const int x : {-10, 10, 40, 60, 190, 210}) {
                    const Colour seen = engine().colourAt({fromRight ? 400.0 - x : 200.0 + x, 10});
                    EXPECT_EQ(seen != empty, x > 0 && x < filled) << value << " at " << x;
                }
            }
            bar->remove();
        }
    }
}

TEST_F(Values, ABarWritesWhatItCannotFill) {
    const auto bar = put<Bar>(layer(1));
    const std::tuple<Int64, Int64, double, const char*> cases[] = {
        {1, 4, 25, "1/4"}, {12, 8, 100, "12/8"}, {5, 0, 0, "5/0"}, {-1, -2, 0, "-1/-2"}};
    for (const auto& [value, total, filled, text] : cases) {
        bar->show(value, total);
        EXPECT_EQ(bar->getPercent(), filled);
        EXPECT_EQ(bar->getLabel().text(), text);
    }
}

TEST_F(Values, LevelColoursChangeAtThirtyAndSeventy) {
    const auto bar = put<Bar>(layer(1), {.background = "", .fill = Fill::Clip, .levelColours = true});
    const std::pair<double, const char*> cases[] = {
        {29.9, "red"}, {30, "nengLiang"}, {69.9, "nengLiang"}, {70, "jingYan"}};
    for (const auto& [value, picture] : cases) {
        bar->setPercent(value);
        EXPECT_THAT(picturesOf(*bar), ElementsAre(join("common/progress_", picture, ".png")));
    }
}

TEST_F(Values, TheThumbTurnsBackAsSoonAsTheFingerDoes) {
    std::vector<double> values;
    int ends = 0;
    put<UIEasySlider>(layer(1), {.y = 100,
                                 .width = 240,  // the thumb's way is 200
                                 .anchor = CENTER_LEFT,
                                 .changed = [&](double value) { values.push_back(value); },
                                 .dragEnded = [&] { ++ends; }});
    drag({150, 100}, {200, 100});
    press({50, 130});  // beside the thumb, which forgives it
    for (const double x : {100, 430, 530, 480}) move({x, 300});
    release({480, 300});
    EXPECT_THAT(values, ElementsAre(25, 100, 75));
    EXPECT_EQ(ends, 1);
}

TEST_F(Values, ASliderThatRoundsItsValueStillMoves) {
    const auto slider = put<UIEasySlider>(layer(1), {.max = 2, .y = 100, .width = 240, .anchor = CENTER_LEFT});
    slider->onSliderValueChanged([&slider = *slider](double value) {
        if (value != std::floor(value)) slider.setValue(std::floor(value));
    });
    drag({20, 100}, {130, 100}, 1);
    EXPECT_EQ(slider->getValue(), 1);
}

TEST_F(Values, DraggingTheThumbDoesNotScrollTheViewAroundIt) {
    const auto content = placed<Node>({.width = 2000, .height = 2000});
    const auto slider = put<UIEasySlider>(content, {.y = 100, .width = 240, .anchor = CENTER_LEFT});
    put<UIScrollView>(layer(1), {.width = 640, .height = 400})->addScrollNode(content);
    press({20, 100});
    move({120, 40});
    EXPECT_EQ(slider->getValue(), 50);
    EXPECT_EQ(content->position(), Point{});
}

TEST_F(Values, ANewRangeTakesTheValueAlong) {
    std::vector<double> values;
    const auto slider = put<UIEasySlider>(layer(1), {.changed = [&](double value) { values.push_back(value); }});
    slider->setRange(1, 9);
    slider->addValue(20);
    slider->setRange(3, 3);
    slider->setRange(1, 0);
    EXPECT_THAT(values, ElementsAre(1, 9, 3, 0));
}

TEST_F(Values, AnEntryCutsByCharactersCleansAndThenTells) {
    std::vector<String> heard;
    const auto entry = put<TextEntry>(layer(1), {.maxLength = 3,
                                                 .x = 320,
                                                 .y = 480,
                                                 .clean = [](const String& text) { return String(trimmed(text)); },
                                                 .changed = [&](const String& text) { heard.push_back(text); },
                                                 .ended = [&] { heard.push_back("ended"); }});
    entry->setText("a");
    for (int twice = 0; twice < 2; ++twice) {
        tap(entry);
        send(EnteredText{twice == 0 ? " 坦😀克" : "坦😀"});
        wait(0.3);  // or the next tap would not be meant for the new text
    }
    EXPECT_THAT(heard, ElementsAre("坦😀", "ended", "ended"));

    drag({320, 480}, {320, 600});
    entry->setEnabled(false);
    tap(entry);
    EXPECT_FALSE(entryIsOpen());
}

TEST_F(Values, AnImageFillsItsRoomLessThePadding) {
    for (const bool stretch : {false, true}) {
        const auto image = put<UIImage>(layer(1), {.file = "image/common/input_bg.png",
                                                   .stretch = stretch,
                                                   .padding = {.left = 4, .right = 2, .top = 1, .bottom = 3},
                                                   .width = 533,
                                                   .height = 73});
        EXPECT_THAT(image->worldBox(), isNear(Rect{0, 0, 527, 69}));
    }
}

TEST_F(Values, ABarTellsOfAFingerOnceAndLetsItThrough) {
    String heard;
    put<Node>(layer(0), {.width = 640, .height = 960})->onTouch([&](const Touch& touch) {
        return heard += touch.over() ? "ground" : "", true;
    });
    tap(put<Bar>(layer(1), {.x = 300, .y = 300, .touched = [&] { heard += "bar "; }}));
    EXPECT_EQ(heard, "bar ground");
}

TEST_F(Values, AnEntryMayBeFilledAsItOpensAndChoosesItsMask) {
    Ref<TextEntry> entry;
    entry = put<TextEntry>(
        layer(1), {.secret = true, .passwordChar = "*", .x = 300, .y = 300, .began = [&] { entry->setText("密码1"); }});
    tap(entry);
    send(AppEvent::BackKey);
    String shown;
    entry->forTree([&](Node& node) { shown += node.shownText(); });
    EXPECT_EQ(shown, "***");
}

TEST_F(Values, ALayoutSharesWhatTheFixedWidgetsLeave) {
    const auto block = [] { return placed<Node>({.width = 100, .height = 40, .anchor = CENTER}); };
    const auto first = block(), last = block();
    const auto image = placed<UIImage>({.file = "#common/input_bg.png", .stretch = true});
    const auto row = put<UIBoxLayout>(layer(1), {.padding = {.left = 10, .bottom = 5}, .width = 530});
    row->addWidget(first, {.margin = {.right = 20}})
        .addWidget(image, {SizePolicy::Auto, SizePolicy::Auto})
        .addStretch()
        .addWidget(last);
    EXPECT_EQ(first->box(), (Rect{10, 5, 100, 40}));
    EXPECT_EQ(image->box(), (Rect{130, 5, 150, 40}));
    EXPECT_EQ(last->box(), (Rect{430, 5, 100, 40}));

    put<UIBoxLayout>(layer(1), {.flow = Flow::TopToBottom, .height = 300})->addWidget(first);
    EXPECT_EQ(first->box().top(), 300);
    row->applyLayout();
    EXPECT_EQ(image->box().x, 10);
}

}  // namespace
}  // namespace ovri
