/*
 * Puts single controls and node helpers on the plot layer of a logged-in game, works them by touch
 * and time, and reads back counts, texts, boxes and colours. The steppers report through one
 * callback into _counts, so a test can check the order of the reports as well as the last value.
 * Waits are part of the checks: they let a repeat, a fade or a growing dialog run on, or show that
 * it has stopped.
 */
#include "engine/load.h"
#include "ovri/data/Layer.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/common/DigitRow.h"
#include "ovri/module/common/Stepper.h"
#include "ovri/util/Captions.h"
#include "ovri/util/NodeUtil.h"
#include "ovri/util/UIEffects.h"
#include "tests/support/GameTest.h"
#include "widgets/UICheckBoxButton.h"

namespace ovri {
namespace {

using testing::ElementsAre;

constexpr Point MIDDLE{320, 480};

class Controls : public GameTest {
protected:
    void SetUp() override {
        skipLogin();
        for (const char* sheet : {"ui/ui_0", "ui/num_0"}) textures().addSheet(sheet);
    }

    static Node& front() { return layer(LAYER::PLOT_LAYER); }

    // Place, size and callback are overwritten here, so a test sets the rest of the options and
    // reads the reports in _counts.
    Ref<Stepper> stepper(Stepper::Options options) {
        options.x = MIDDLE.x;
        options.y = MIDDLE.y;
        options.width = 160;
        options.height = 40;
        options.changed = [this](Int64 count) { _counts.push_back(count); };
        return put<Stepper>(front(), options);
    }

    std::vector<Int64> _counts;
};

TEST_F(Controls, ACheckBoxIsHeard) {
    put<UICheckBoxButton>(front(), {.name = "box", .x = MIDDLE.x, .y = MIDDLE.y});
    // The result is dropped on purpose: reading the sounds starts the count afresh, so that the
    // tap alone is measured.
    sounds();
    tap("box");
    wait(0.3);
    EXPECT_THAT(sounds(), testing::SizeIs(1));
}

TEST_F(Controls, StepsKeepTheLimitsAndExactCountsDoNot) {
    const auto counter = stepper({.count = 8, .min = 2, .max = 10, .step = 3, .showsMax = true, .minButton = true});
    tap("plus");
    tap("plus");
    counter->setCurCount(50);
    EXPECT_TRUE(sees("50/10"));
    tap("plus");
    tap("minus");
    tap("最小");
    // From 8 a step of 3 would reach 11 and is held at 10; the second plus reports 10 again. The
    // exact 50 passes the limit, the next plus brings it back to 10, minus gives 7, and the last
    // button goes to the minimum of 2.
    EXPECT_THAT(_counts, ElementsAre(10, 10, 50, 10, 7, 2));
}

TEST_F(Controls, AHeldButtonRepeatsUntilItIsLeftOrGone) {
    const auto counter = stepper({.count = 0, .max = 100});
    const Point plus = placeOf("plus");
    press(plus);
    wait(1.52);
    release(plus);
    EXPECT_EQ(counter->count(), 5);

    // The finger goes down on the button but slides 200 off it, which must not add a step.
    drag(plus, plus + Point{0, 200}, 0.2);
    press(plus);
    // Removed while still pressed. The reference in counter keeps the node readable, and two
    // seconds would be ample for a repeat that went on.
    counter->remove();
    wait(2);
    EXPECT_EQ(counter->count(), 5);
}

TEST_F(Controls, ATypedCountIsCheckedAndTheTextNeverLies) {
    const auto counter =
        stepper({.min = 3, .max = 40, .typed = true, .accepts = [](Int64 count) { return count != 13; }});
    // The cases share one stepper, so their order matters. 99 is lowered to the maximum of 40,
    // while 1 stands although the minimum is 3. The remaining entries are refused, by accepts or
    // because they are no usable count, and leave that 1 in place.
    const std::pair<const char*, Int64> cases[] = {{"99", 40}, {" 1", 1}, {"13", 1}, {"十", 1}, {"-5", 1}, {"", 1}};
    for (const auto& [typed, count] : cases) {
        tap("count");
        type(typed);
        EXPECT_EQ(counter->count(), count) << typed;
        // The text on screen must return to the count in force after a refused entry too.
        EXPECT_THAT(texts(), testing::Contains(join(count))) << typed;
    }
    // A refused entry reports nothing, so six entries give two reports.
    EXPECT_THAT(_counts, ElementsAre(40, 1));
}

TEST_F(Controls, ABadgeIsCappedAndHidesOnlyIfAsked) {
    // The expected lists hold the texts that can be seen; an empty list means a hidden badge. 99
    // is the last count that is written out under the cap.
    const std::pair<Badge::Options, std::vector<String>> cases[] = {
        {{.count = 0}, {"0"}},
        {{.count = -2, .autoHide = true}, {}},
        {{.count = 99, .autoHide = true}, {"99"}},
        {{.count = 100}, {"99+"}},
        {{.count = 100, .capped = false}, {"100"}},
    };
    for (const auto& [options, expected] : cases) {
        std::vector<String> shown;
        put<Badge>(front(), options)->forTree([&](Node& node) {
            if (node.shown() && !node.shownText().empty()) shown.push_back(node.shownText());
        });
        EXPECT_EQ(shown, expected);
    }
}

TEST_F(Controls, DigitsAreScaledToTheRowAndAMissingOneTakesNoRoom) {
    const auto row = put<DigitRow>(front(), {.type = NumType::Power, .gap = {-1, 0}, .height = 12});  // 8 wide each
    // The gap of -1 follows the last digit too, so a digit takes 8 - 1 = 7: the sign and two
    // digits give 21, and the last one starts at 14.
    EXPECT_EQ(row->setNumber(25, Sign::PlusToo), 21);
    EXPECT_EQ(row->digits().front()->file(), "num2plist/power_+.png");
    EXPECT_EQ(row->digits().back()->box(), (Rect{14, 0, 8, 12}));
    EXPECT_EQ(row->setNumber(0, Sign::PlusToo), 14);
    // The missing character has no width but still brings its gap: 7 - 1 = 6. It also keeps a
    // node, hence the two children.
    EXPECT_EQ(row->setText("1号"), 6);
    EXPECT_EQ(row->children().size(), 2);
}

TEST_F(Controls, ADialogIsUntouchableWhileItGrowsAndShrinks) {
    String heard;
    put<UIPushButton>(front(), {.x = 600, .y = 900, .click = [&] { heard += "behind "; }});
    const auto dialog = put<Node>(front(), {.x = 100, .y = 100});
    put<UIPushButton>(dialog, {.click = [&] { heard += "button "; }});
    // Taps the dialog's button and a point beside the dialog. The wait afterwards lets a running
    // effect end, and the exchange empties heard, so that a call returns what its own taps caused.
    const auto tapBoth = [&] {
        for (const Point at : {Point{100, 100}, Point{600, 900}}) {
            engine().inject(TouchInput{Phase::Began, at});
            engine().inject(TouchInput{Phase::Ended, at});
        }
        wait(0.3);
        return std::exchange(heard, {});
    };

    addShowEffect(dialog);
    const auto backdrop = addShowEffect(dialog, {.backdropTouched = [&](const Touch& touch) {
                                            // A touch arrives here in more than one phase; noting
                                            // its end makes one tap count once.
                                            if (touch.over()) heard += "backdrop";
                                        }});
    // The first pair falls into the growing and reaches nothing. By the second pair the dialog has
    // grown, and the backdrop takes the touch from the button behind it.
    EXPECT_EQ(tapBoth(), "");
    EXPECT_EQ(tapBoth(), "button backdrop");
    EXPECT_EQ(backdrop->opacity(), 180);
    EXPECT_EQ(dialog->children().size(), 2) << "one backdrop, however often it is shown";
    addCloseEffect(dialog, [&] { heard += "closed"; });
    // Both taps are swallowed while the dialog shrinks, and the callback comes within the wait.
    EXPECT_EQ(tapBoth(), "closed");
}

TEST_F(Controls, ATintEndsAtItsGoalAlsoWhereItsChannelsPart) {
    const auto picture = put<Picture>(front(), {.file = BUTTON_BLUE, .x = MIDDLE.x, .y = MIDDLE.y});
    const Colour plain = engine().colourAt(MIDDLE);
    // Red rises from 0 to 1 while green falls from 1 to 0.5, so an end test that suits one
    // direction would miss the other. Red must end as in the plain picture and green at half.
    toRGBFilter(picture, 4, {0, 1, 1}, {1, 0.5, 1});
    wait(0.3);
    EXPECT_FALSE(picture->hasActions());
    EXPECT_NEAR(engine().colourAt(MIDDLE).r, plain.r, 1);
    EXPECT_NEAR(engine().colourAt(MIDDLE).g, plain.g / 2, 1);
}

TEST_F(Controls, AnArrowsTextStandsClearOfIt) {
    const auto wordOf = [](Side side) {
        const NavigatorOptions options{.file = BUTTON_BLUE, .side = side, .size = Size{40, 30}, .text = "点这里"};
        // Relies on the text being the last child added. Its box is measured from the arrow's own
        // position, so the distances are the full 40 and 30 of the picture.
        return addNavigator(front(), {}, options)->children().back()->box();
    };
    EXPECT_EQ(wordOf(Side::Right).x, 40);
    EXPECT_EQ(wordOf(Side::Left).right(), -40);
    EXPECT_EQ(wordOf(Side::Below).top(), -30);
    EXPECT_EQ(wordOf(Side::Above).y, 30);
}

TEST_F(Controls, NodesAreMeasuredFittedAndCentred) {
    const auto parent = put<Node>(front(), {.width = 100, .height = 50});
    const auto child = put<Node>(parent, {.x = -20, .width = 10, .height = 10});
    // The child reaches from -20 to -10 and the parent from 0 to 100, so together they are 120
    // wide.
    EXPECT_EQ(getSpriteSize(parent), (Size{120, 50}));
    scaleToSize(child, {20, 40});
    centreInParent(child);
    // Half of what is left over: (100 - 20) / 2 = 40 and (50 - 40) / 2 = 5.
    EXPECT_EQ(child->box(), (Rect{40, 5, 20, 40}));
    // Without a file there is no width to divide by, so the scale stays 1.
    EXPECT_EQ(scaleToWidth(put<Picture>(parent), 80), 1) << "an empty picture";
}

TEST_F(Controls, ATreeFadesNodeByNode) {
    const auto top = put<Node>(front());
    const auto leaf = put<Node>(put<Node>(top));
    fadeTreeIn(top, 0.2);
    // The leaf is two levels down and must be clear at once, before time has passed.
    EXPECT_EQ(leaf->opacity(), 0);
    wait(0.3);
    EXPECT_EQ(leaf->opacity(), OPAQUE);
    setTreeOpacity(top, 40);
    EXPECT_EQ(leaf->opacity(), 40);
    fadeTreeOut(top, 0.2);
    wait(0.3);
    EXPECT_EQ(leaf->opacity(), 0);
}

}  // namespace
}  // namespace ovri
