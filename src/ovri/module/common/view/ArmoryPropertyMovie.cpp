/*
 * Shows attribute rows whose bar, label position and number are derived from a step between 0 and
 * 10. A new set of data drops the old rows and builds new ones, then either draws step 10 at once
 * or lets a timer walk through the steps. No step builds on the one before it, so the last one
 * alone gives the final state.
 */
#include "ovri/module/common/view/ArmoryPropertyMovie.h"

#include "ovri/data/Rate.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

constexpr std::size_t MOST_ROWS = 5;
constexpr int STEPS = 10;
constexpr double STEP_SECONDS = 0.05, FULL_SHARE = 0.8;
constexpr double ROW_PITCH = 30, ICON_X = 26, BAR_X = 55, BAR_HEIGHT = 14, LABEL_X = 65;

/// Only a rate that has counted up to its end drops a decimal of 0.
String valueText(const AttributeValue& attribute, int step, ArmoryPropertyMovie::Growth growth) {
    const bool hasGrown = step == STEPS && growth == ArmoryPropertyMovie::Growth::Plays;
    // On the way the number is floored: 57 at step 3 gives 17.1 and shows 17. A skipped growth is
    // floored at step 10 too.
    const double value = hasGrown ? attribute.value : std::floor(attribute.value * step / STEPS);
    if (!attribute.isPer) return shortNumber(value);
    return hasGrown ? rateText(value) : fixed(rateToPercent(value), 1) + "%";
}

}  // namespace

void ArmoryPropertyMovie::setData(std::span<const AttributeValue> attributes, std::span<const double> lengths,
                                  Growth growth) {
    // A timer left over from earlier data would go on redrawing the new rows at its own steps.
    cancel("grow");
    removeChildren();
    _rows.clear();
    for (std::size_t place = 0; place < std::min({attributes.size(), lengths.size(), MOST_ROWS}); ++place) {
        const double y = -ROW_PITCH * static_cast<double>(place + 1);
        const auto icon = put<Picture>(
            *this, {.file = join("image/armory/property/", attributes[place].key, ".png"), .x = ICON_X, .y = y});
        setTint(icon, _iconTint[0], _iconTint[1], _iconTint[2]);
        _rows.push_back(
            {attributes[place], lengths[place],
             put<Picture>(
                 *this, {.file = "#common/progress1.png", .stretch = true, .x = BAR_X, .y = y, .anchor = CENTER_LEFT}),
             put<Label>(*this, {.y = y, .anchor = CENTER_LEFT})});
    }
    if (growth == Growth::Skipped) return showStep(STEPS, growth);
    every("grow", STEP_SECONDS, {.count = STEPS, .delay = 0},
          [=, this](const Tick& tick) { showStep(tick.count, growth); });
}

void ArmoryPropertyMovie::showStep(int step, Growth growth) {
    for (const Row& row : _rows) {
        // A length of 100 at step 5 gives a bar of 40, and its label moves to 65 + 40 = 105.
        const double length = FULL_SHARE * row.length * step / STEPS;
        row.bar->setSize({length, BAR_HEIGHT});
        row.label->setText(valueText(row.attribute, step, growth));
        row.label->setX(LABEL_X + length);
    }
}

}  // namespace ovri
