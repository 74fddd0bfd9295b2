/*
 * Draws six bars over a grid and lets them grow in ten steps. The constructor places lines, icons,
 * bars and labels; setData() stores the targets and starts a timer that calls showStep() with 1 to
 * 10. Each step is worked out from the targets and not from the step before, so the last one meets
 * them without accumulated rounding.
 */
#include "ovri/module/offLineReportModule/OffLineMovie.h"

#include "ovri/module/language.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr int STEPS = 10, LINES = 4;
constexpr double FAINT = 0.35 * OPAQUE;
constexpr double PITCH = 70, FLOOR = 48, TALLEST = 180, BAR_WIDTH = 36, LABEL_LIFT = 16;

}  // namespace

OffLineMovie::OffLineMovie(const Options&) {
    setSize({COLUMNS * PITCH, FLOOR + TALLEST + 2 * LABEL_LIFT});
    // Four intervals need five lines, at heights 48, 93, 138, 183 and 228. The lowest carries the
    // bars and keeps its full strength.
    for (int line = 0; line <= LINES; ++line) {
        const auto drawn = put<Picture>(*this, {.file = "#common/line3.png",
                                                .stretch = true,
                                                .x = width() / 2,
                                                .y = FLOOR + TALLEST * line / LINES,
                                                .width = width(),
                                                .height = 1});
        if (line > 0) drawn->setOpacity(FAINT);
    }
    for (int i = 0; i < COLUMNS; ++i) {
        const double x = PITCH * (i + 0.5);
        // The last column has a caption in words; the others have a numbered icon.
        if (i + 1 < COLUMNS) {
            put<Picture>(*this, {.file = join("#main/resource_icon_", i + 1, ".png"), .x = x, .y = FLOOR / 2});
        } else {
            put<Text>(*this, {.text = getLang("ProducteReport_1003"), .align = Align::Centre, .x = x, .y = FLOOR / 2});
        }
        _bars[i] = put<Picture>(*this, {.file = join("image/offLineReport/bar_", i + 1, ".png"),
                                        .stretch = true,
                                        .x = x,
                                        .y = FLOOR,
                                        .anchor = BOTTOM_CENTER});
        _labels[i] =
            put<Text>(*this, {.style = Text::NAME, .size = 18, .align = Align::Centre, .x = x, .width = PITCH - 4});
    }
}

void OffLineMovie::setData(const std::array<Int64, COLUMNS>& values, const std::array<double, COLUMNS>& heights) {
    _values = values;
    _heights = heights;
    // Ends a growth still running, so that the new one starts alone from its first step.
    stop();
    // The closure keeps its own count of steps between the ticks, which is why it is mutable.
    every("growth", 0.05, {.count = STEPS, .delay = 0}, [this, step = 0]() mutable { showStep(++step); });
}

void OffLineMovie::stop() {
    cancel("growth");
}

void OffLineMovie::showStep(int step) {
    for (int i = 0; i < COLUMNS; ++i) {
        // A height of 100 becomes 80, and 40 at step 5; one of 300 would become 240 and is held at
        // 180. Multiplying before dividing keeps the fraction, as step / STEPS alone would be an
        // integer division.
        const double height = std::clamp(0.8 * _heights[i], 0.0, TALLEST) * step / STEPS;
        _bars[i]->setSize({BAR_WIDTH, height});
        _bars[i]->setVisible(height > 0);
        _labels[i]->setText(shortNumber(std::floor(static_cast<double>(_values[i]) * step / STEPS)));
        _labels[i]->setY(FLOOR + height + LABEL_LIFT);
    }
}

}  // namespace ovri
