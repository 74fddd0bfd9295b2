#include "ovri/module/common/AmountPicker.h"

#include "ovri/manager/BagManager.h"
#include "ovri/module/common/Stepper.h"

namespace ovri {
namespace {

constexpr double BUTTON_SIDE = 40, GAP = 14;

}  // namespace

AmountPicker::AmountPicker(const Options& options) : _changed(options.changed) {
    setName(options.name);
    setCascade(true);
    setAnchor(CENTER);
    setSize({options.width > 0 ? options.width : WIDTH, BUTTON_SIDE});
    const double middle = height() / 2;
    _slider = put<UIEasySlider>(*this, {.name = "slider",
                                        .x = width() / 2,
                                        .y = middle,
                                        .width = width() - 2 * (BUTTON_SIDE + GAP),
                                        .changed = [this](double value) { follow(value); }});
    stepWhileHeld(*put<UIPushButton>(
                      *this, {.name = "minus", .skin = "#common/btn_minus.png", .x = BUTTON_SIDE / 2, .y = middle}),
                  [this] { _slider->addValue(-1); });
    stepWhileHeld(
        *put<UIPushButton>(
            *this, {.name = "plus", .skin = "#common/btn_add.png", .x = width() - BUTTON_SIDE / 2, .y = middle}),
        [this] { _slider->addValue(1); });
    setRange(options.min, options.max, options.count);
}

void AmountPicker::setRange(Int64 min, Int64 max, Int64 count) {
    _silent = true;
    _slider->setRange(static_cast<double>(min), static_cast<double>(std::max(min, max)));
    _slider->setValue(static_cast<double>(count));
    _silent = false;
}

void AmountPicker::choose(Int64 count) {
    setRange(static_cast<Int64>(_slider->getMinValue()), static_cast<Int64>(_slider->getMaxValue()), count);
    _changed(_count);
}

void AmountPicker::setEnabled(bool enabled) {
    _slider->setEnabled(enabled);
    for (const char* button : {"minus", "plus"}) setGray(*find(button), !enabled);
}

void AmountPicker::follow(double value) {
    const auto count = static_cast<Int64>(std::floor(value));
    if (std::exchange(_count, count) != count && !_silent) _changed(count);
}

Int64 affordable(const IdAmounts& costs, Int64 cap) {
    for (const auto& [itemId, amount] : costs) {
        if (amount > 0) cap = std::min(cap, the<BagManager>().owned(itemId) / amount);
    }
    return std::max<Int64>(cap, 0);
}

}  // namespace ovri
