/*
 * Throws random touches, wheel turns and text at the widgets of the gallery, then lets go and
 * checks that nothing is left pressed, scaled, darkened or wrongly selected. Each exhibit gets
 * eight rounds, and the fingers' positions carry over from one to the next. The random numbers are
 * repeatable, so a failure can be run again.
 */
#include <random>

#include "engine/entry.h"
#include "ovri/data/Layer.h"
#include "tests/support/GameTest.h"
#include "tools/gallery/exhibits.h"
#include "tools/gallery/page.h"
#include "widgets/UICheckBoxButtonGroup.h"
#include "widgets/UIScrollView.h"

namespace ovri {
namespace {

/// Three fingers that come, go, jump and are cancelled at random, several times a frame, over one exhibit after the
/// other.
class Monkey : public GameTest {
protected:
    void SetUp() override {
        preload();
        showGallery();
    }

    // The upper bound is excluded, so between(1, 3) cast to int gives finger 1 or 2.
    double between(double low, double high) { return std::uniform_real_distribution(low, high)(_random); }

    void fumble(const Rect& area) {
        const int finger = between(0, 1) < 0.7 ? 0 : static_cast<int>(between(1, 3));
        Point& at = _fingers[finger];
        // Short moves resemble a trembling tap, long ones a drag or a jump. Moves and releases are
        // also sent for fingers that are not down.
        const double choice = between(0, 100), reach = between(0, 1) < 0.6 ? 4 : 90;
        if (choice < 25) {
            at = {between(area.x, area.right()), between(area.y, area.top())};
            engine().inject(TouchInput{Phase::Began, at, finger});
        } else if (choice < 62) {
            engine().inject(TouchInput{Phase::Moved, at += {between(-reach, reach), between(-reach, reach)}, finger});
        } else if (choice < 92) {
            engine().inject(TouchInput{choice < 88 ? Phase::Ended : Phase::Cancelled, at, finger});
        } else if (choice < 95) {
            engine().inject(WheelInput{at, between(-3, 3)});
        } else {
            // The first text mixes invalid UTF-8, markup-like signs and great length; the second
            // is a number too large for 64 bits.
            engine().inject(EnteredText{choice < 98 ? "\xff\xe4坏#ff<l>" + String(500, 'w') : "99999999999999999999"});
        }
    }

    // Lifts all three fingers, down or not, finishes an open text entry and gives animations a
    // second to end. Whatever was opened above the main layer is removed, so that it cannot cover
    // the next round; the gallery itself stays.
    void letGo() {
        for (int finger = 0; finger < 3; ++finger) release(_fingers[finger], finger);
        if (entryIsOpen()) type("1");
        wait(1);
        for (const LAYER id : CREATED_LAYERS) {
            if (id > LAYER::MAIN_LAYER) layer(id).removeChildren();
        }
    }

    static void expectAtRest(Node& node) {
        if (const auto* button = dynamic_cast<UIButton*>(&node)) {
            EXPECT_THAT(button->state(), testing::Not(testing::AnyOf(ButtonState::Pressed, ButtonState::OnPressed)));
            EXPECT_EQ(button->scaleX(), 1);
        } else if (const auto* picture = dynamic_cast<Picture*>(&node)) {
            EXPECT_EQ(picture->filter().r, 1) << picture->file();
        } else if (const auto* group = dynamic_cast<UICheckBoxButtonGroup*>(&node)) {
            // Button indices start at 1, and exactly the button at the group's selected index may
            // be on.
            for (int index = 1; index <= group->getButtonsCount(); ++index) {
                EXPECT_EQ(group->getButtonAtIndex(index)->isButtonSelected(), index == group->getSelectedIndex());
            }
        }
    }

    // The seed is 5 unless tests are shuffled; then it is GoogleTest's own random seed.
    std::mt19937 _random{
        static_cast<unsigned>(GTEST_FLAG_GET(shuffle) ? testing::UnitTest::GetInstance()->random_seed() : 5)};
    Point _fingers[3];
};

TEST_F(Monkey, LeavesEveryWidgetAtRest) {
    auto& page = dynamic_cast<UIScrollView&>(*layer(LAYER::MAIN_LAYER).find("gallery"));
    for (const Exhibit& exhibit : exhibits()) {
        SCOPED_TRACE(exhibit.title);
        Node& panel = *page.find(exhibit.title);
        for (int round = 0; round < 8; ++round) {
            // Fumbling can scroll the page, so each round brings the panel back to y 400, where
            // the touches below are aimed.
            page.scrollTo({0, 400 - panel.y()});
            for (int move = 0; move < 60; ++move) {
                fumble({0, 400, panel.width(), panel.height()});
                // Stepping after about half of the inputs lets several fall into one frame.
                if (between(0, 1) < 0.5) step();
            }
            letGo();
            panel.forTree(expectAtRest);
        }
    }
}

}  // namespace
}  // namespace ovri
