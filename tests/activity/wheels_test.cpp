#include "ovri/data/Layer.h"
#include "ovri/module/activityModule/draw/PrizeWheel.h"
#include "ovri/module/common/Reel.h"
#include "ovri/module/common/view/ItemCell.h"
#include "tests/support/RoleTest.h"

namespace ovri {
namespace {

using namespace testing;

constexpr Int64 BOOK = 24000001;

class Wheels : public RoleTest {
protected:
    static Node& scene() { return layer(LAYER::FRAME_LAYER); }

    /// Runs frames until that is set; gives their number.
    int framesUntil(const bool& done) {
        int frames = 0;
        while (!done && frames < 1000) {
            step();
            ++frames;
        }
        return frames;
    }
};

TEST_F(Wheels, TheLightSlowsDownAndStopsOnTheDrawnPrize) {
    constexpr double TICK = 0.04;
    struct Case {
        std::size_t prizes;
        int drawn, steps, ticks;
    };
    for (const auto& [prizes, drawn, steps, ticks] : {Case{10, 9, 59, 77},
                                                      {10, 1, 61, 86},
                                                      {10, 8, 68, 128},
                                                      {12, 11, 71, 96},
                                                      {12, 12, 72, 101},
                                                      {12, 10, 82, 168}}) {
        bool ended = false;
        const auto wheel = put<PrizeWheel>(
            scene(),
            {.prizes = IdAmounts(prizes, {BOOK, 1}), .width = 500, .height = 500, .ended = [&] { ended = true; }});
        sounds();
        wheel->turnTo(drawn);
        const double seconds = framesUntil(ended) / 30.0;
        EXPECT_NEAR(seconds, (ticks - 1) * TICK, TICK) << prizes << ' ' << drawn;
        EXPECT_THAT(sounds(), Contains(HasSubstr("wheel_tick")).Times(steps)) << prizes << ' ' << drawn;
        wheel->dispose();
    }
}

TEST_F(Wheels, ADrawOutsideTheRingEndsAtOnceAndASecondOneStartsAnew) {
    int ended = 0;
    const auto wheel = put<PrizeWheel>(
        scene(), {.prizes = IdAmounts(10, {BOOK, 1}), .width = 500, .height = 500, .ended = [&] { ++ended; }});
    for (const int nowhere : {0, -1, 11}) wheel->turnTo(nowhere);
    EXPECT_EQ(std::exchange(ended, 0), 3);
    EXPECT_FALSE(wheel->turns());

    wheel->turnTo(9);
    wait(2.5);
    wheel->turnTo(9);
    wait(2.9);
    EXPECT_EQ(ended, 0);
    wait(0.3);
    EXPECT_EQ(ended, 1);
}

TEST_F(Wheels, AReelStopsWithTheDrawnItemInTheMiddle) {
    struct Case {
        int items, topSpeed, cruise, drawn, frames;
        double rowHeight = 95;
    };
    for (const auto& [items, topSpeed, cruise, drawn, frames, rowHeight] : {Case{4, 20, 80, 1, 158},
                                                                            {4, 20, 80, 4, 300},
                                                                            {4, 20, 130, 4, 203},
                                                                            {4, 20, 180, 3, 248},
                                                                            {4, 20, 180, 2, 390},
                                                                            {5, 28, 100, 1, 419, 109},
                                                                            {5, 28, 60, 5, 362, 109}}) {
        IdAmounts strip;
        for (int item = 0; item < items; ++item) strip.push_back({BOOK + item, 1});
        bool stopped = false;
        const auto reel = put<Reel>(scene(), {.items = strip,
                                              .rowHeight = rowHeight,
                                              .topSpeed = topSpeed,
                                              .cruise = cruise,
                                              .x = 320,
                                              .y = 480,
                                              .stopped = [&] { stopped = true; }});
        const auto middle = [&] {
            Int64 shown = 0;
            reel->forTree([&](Node& node) {
                const auto* cell = dynamic_cast<ItemCell*>(&node);
                if (cell && std::abs(cell->toWorld(cell->size().centre()).y - 480) < 1) shown = cell->item().itemId;
            });
            return shown;
        };
        reel->turnTo(drawn);
        EXPECT_EQ(framesUntil(stopped), frames) << items << ' ' << cruise << ' ' << drawn;
        EXPECT_EQ(middle(), strip[drawn - 1][0]);
        reel->showAt(drawn + 1);  // the last is followed by the first
        EXPECT_EQ(middle(), strip[drawn % items][0]);
        reel->dispose();
    }
}

}  // namespace
}  // namespace ovri
