/*
 * Keeps one count, held in the options, and changes it from clicks, held presses and typed text.
 * Each of these works out a proposed value and passes it to setCurCount(), which asks `accepts`,
 * stores the count, redraws the text and then calls `changed`. Limits are applied by the callers
 * beforehand, so setCurCount() itself takes a value as it comes.
 */
#include "ovri/module/common/Stepper.h"

namespace ovri {
namespace {

constexpr double HOLD_TIME = 1, REPEAT_INTERVAL = 0.1;
constexpr double LIMIT_BUTTON_GAP = 60;
constexpr std::string_view HOLD_TIMER = "hold";

}  // namespace

void stepWhileHeld(UIPushButton& button, const Callback& step) {
    // The handlers share this flag. It is cleared at the next press, not at the release, so the
    // click that ends a hold still sees that steps were made.
    const auto repeated = std::make_shared<bool>();
    button.onButtonPressed([&button, step, repeated] {
        *repeated = false;
        button.every(HOLD_TIMER, REPEAT_INTERVAL, {.delay = HOLD_TIME + REPEAT_INTERVAL}, [&button, step, repeated] {
            // A button that is removed under the finger has lost its listeners, that of the release too.
            if (button.state() != ButtonState::Pressed) return button.cancel(HOLD_TIMER);
            *repeated = true;
            step();
        });
    });
    button.onButtonRelease([&button] { button.cancel(HOLD_TIMER); });
    button.onButtonClicked([step, repeated] {
        if (!*repeated) step();  // who lets go at a count means that count
    });
}

Stepper::Stepper(const Options& options)
    : Picture({.file = options.background, .stretch = true, .width = options.width, .height = options.height}),
      _options(options) {
    setCascade(true);
    addCountField();
    const double left = -options.buttonGap, right = width() + options.buttonGap;
    addStepButton("minus", options.minus, left, -1);
    addStepButton("plus", options.plus, right, 1);
    if (options.minButton) addLimitButton("最小", left - LIMIT_BUTTON_GAP, [this] { setCurCount(_options.min); });
    if (options.maxButton) addLimitButton("最大", right + LIMIT_BUTTON_GAP, [this] { setCurCount(_options.max); });
}

void Stepper::addCountField() {
    _field = put<TextEntry>(*this, {.name = "count",
                                    .align = Align::Centre,
                                    .background = "",
                                    .width = width(),
                                    .height = height(),
                                    .anchor = BOTTOM_LEFT,
                                    .changed = [this](const String& text) { takeTyped(text); }});
    _field->setEnabled(_options.typed);
    showCount();
}

void Stepper::addStepButton(const String& name, const Skin& skin, double x, int direction) {
    auto button = put<UIPushButton>(*this, {.name = name, .skin = skin, .x = x, .y = height() / 2});
    stepWhileHeld(*button, [this, direction] {
        // The absolute step leaves the direction to the button: with a step of -5, plus goes from
        // 10 to 15. With a maximum of 12 the same press gives 12.
        const Int64 proposed = count() + direction * std::abs(_options.step);
        setCurCount(proposed < _options.min ? _options.min : std::min(proposed, _options.max));
    });
}

void Stepper::addLimitButton(const String& text, double x, Callback click) {
    put<UIPushButton>(*this, {.text = text,
                              .skin = "#common/cm_but_chaifen_normal.png",
                              .labelSize = 18,
                              .labelColour = BLACK,
                              .x = x,
                              .y = height() / 2,
                              .click = std::move(click)});
}

void Stepper::takeTyped(const String& text) {
    // What follows a slash is dropped: "3/10" gives 3. Without a slash find() returns npos, and
    // substr() takes the whole text.
    const auto typed = parseInteger(trimmed(std::string_view(text).substr(0, text.find('/'))));
    showCount();  // for a text that is no count, or one that is refused
    // The minimum is not applied here: with limits 1 to 10, a typed 0 is proposed as 0, while 50
    // becomes 10.
    if (typed && *typed >= 0) setCurCount(std::min(*typed, _options.max));
}

void Stepper::setCurCount(Int64 count) {
    if (_options.accepts && !_options.accepts(count)) return;
    // Stored before the callback, so a handler that reads count() gets the new value.
    _options.count = count;
    showCount();
    _options.changed(count);
}

void Stepper::showCount() {
    _field->setText(_options.showsMax ? join(count(), "/", _options.max) : join(count()));
}

}  // namespace ovri
