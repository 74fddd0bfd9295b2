#include "ovri/module/common/Countdown.h"

#include <algorithm>

#include "ovri/module/common/DigitRow.h"
#include "ovri/util/TimeFormat.h"
#include "widgets/Bar.h"

namespace ovri {
namespace {

constexpr double PAUSE_WHEN_OVER = 1;

}  // namespace

Countdown::Countdown(const Options& options) : _options(options) {
    setAnchor(CENTER);
    setCascade(true);
    if (options.width > 0) {
        setSize({options.width, options.height > 0 ? options.height : Bar::DEFAULT_SIZE.height});
        _bar = put<Bar>(*this, {.image = options.image, .width = width(), .height = height(), .anchor = BOTTOM_LEFT});
    }
    if (options.form == Form::Digits) {
        _digits = put<DigitRow>(*this, {.type = NumType::Main, .height = options.size});
    } else {
        _label = put<Label>(*this, {.size = options.size, .colour = options.colour});
    }
    start(options.left, options.total);
}

void Countdown::start(TimeLeft left, double total) {
    _options.left = left;
    _options.total = total;
    show(secondsNow());
    cancel(_shown == 0 ? "tick" : "over");
    // Whoever hears `done` usually draws his model anew, in which the time stays over until the server speaks.
    if (_shown == 0) return after("over", PAUSE_WHEN_OVER, [this] { finish(); });
    // It looks in every frame and draws once a second: a timer of one second would drift against the clock, and now and
    // then show a second twice or not at all.
    every("tick", 0, [this] { tick(); });
}

Int64 Countdown::secondsNow() const {
    return std::max<Int64>(_options.left.wholeSeconds() + _options.first, 0);
}

void Countdown::tick() {
    const Int64 seconds = secondsNow();
    if (seconds == _shown) return;
    show(seconds);
    if (_options.tick) _options.tick(seconds);
    if (_shown == 0 && hasTimer("tick")) finish();
}

void Countdown::finish() {
    stop();
    if (_options.done) _options.done();
}

void Countdown::show(Int64 seconds) {
    _shown = seconds;
    const auto left = static_cast<double>(seconds);
    const String text = _options.form == Form::Chinese ? formatTime(left) : formatColonTime(left);
    if (_bar) _bar->setPercent(percent(_options.total - left, _options.total));
    if (_label) _label->setText(text);
    if (_digits) _digits->setText(text);

    Node& figures = _label ? static_cast<Node&>(*_label) : *_digits;
    if (!_bar) setSize(figures.size());
    figures.setPosition(size().centre());
}

}  // namespace ovri
