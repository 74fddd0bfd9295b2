#include "widgets/UIEasySlider.h"

#include <algorithm>

namespace ovri {
namespace {

constexpr double PADDING = 2;
constexpr double UNDER_THUMB = 5;  // the filled track is this much longer than the thumb's way
constexpr double GRIP = 12;        // a finger that misses the thumb by this much still takes it

}  // namespace

UIEasySlider::UIEasySlider(const Options& options)
    : _min(options.min), _max(options.max), _changed(options.changed), _dragEnded(options.dragEnded) {
    setName(options.name);
    setAnchor(CENTER);
    setCascade(true);
    setSize({options.width > 0 ? options.width : Bar::DEFAULT_SIZE.width,
             options.height > 0 ? options.height : Bar::DEFAULT_SIZE.height});

    if (!options.background.empty()) {
        put<Picture>(*this, {.file = options.background,
                             .stretch = true,
                             .insets = options.insets,
                             .width = width(),
                             .height = height(),
                             .anchor = BOTTOM_LEFT});
    }
    _thumb = put<Picture>(*this, {.file = options.thumb, .y = height() / 2, .anchor = CENTER_LEFT, .z = 1});
    _fill = put<UILoadingBar>(*this, {.image = options.image,
                                      .insets = options.insets,
                                      .fill = options.fill,
                                      .x = PADDING,
                                      .y = PADDING,
                                      .width = travel() + UNDER_THUMB,
                                      .height = height() - 2 * PADDING});
    put<Node>(_thumb,
              {.x = -GRIP, .y = -GRIP, .width = _thumb->width() + 2 * GRIP, .height = _thumb->height() + 2 * GRIP});
    _thumb->onTouch([this](const Touch& touch) {
        follow(touch);
        return true;
    });
    showValue(options.value);
}

void UIEasySlider::setValue(double value) {
    showValue(value);
    _changed(_value);
}

void UIEasySlider::setRange(double min, double max) {
    _min = min;
    _max = max;
    setValue(_value);
}

void UIEasySlider::showValue(double value) {
    // The maximum wins over the minimum: with "at least 1, at most 0" nothing can be afforded.
    _value = std::min(_max, std::max(_min, value));
    const double filled = percent(_value - _min, _max - _min);
    _thumb->setX(travel() * filled / 100);
    _fill->setPercent(filled);
}

void UIEasySlider::follow(const Touch& touch) {
    if (touch.phase == Phase::Began) {
        _draggedTo = _thumb->x();
        touch.takeAlone();  // a list or page view around it stays where it is
    } else if (touch.over()) {
        _dragEnded(_value);
    } else {
        const double way = toLocal(touch.at).x - toLocal(touch.previous).x;
        const double before = std::exchange(_draggedTo, std::clamp(_draggedTo + way, 0.0, travel()));
        if (_draggedTo != before) setValue(std::lerp(_min, _max, _draggedTo / travel()));
    }
}

}  // namespace ovri
