/*
 * Writes a label and a value on one line; without a given width the node grows and shrinks with
 * the value.
 */
#include "ovri/module/common/layout/Fact.h"

namespace ovri {
namespace {

constexpr double HEIGHT = 28, GAP = 12;

}  // namespace

Fact::Fact(const Options& options) : _hasWidth(options.width > 0) {
    setName(options.name);
    setCascade(true);
    setAnchor(CENTER_LEFT);
    setSize({options.width, HEIGHT});
    const auto label = put<Text>(*this, {.text = options.label, .style = Text::MUTED, .y = HEIGHT / 2});
    const double start = options.valueAt.value_or(label->width() + GAP);
    // With a width of 300 and a label 80 wide, the value gets the 208 from 92 on and is aligned to
    // their right end.
    _value = put<Text>(*this, {.text = options.value,
                               .style = options.style,
                               .align = _hasWidth && !options.valueAt ? Align::Right : Align::Left,
                               .x = start,
                               .y = HEIGHT / 2,
                               .width = _hasWidth ? options.width - start : 0,
                               .anchor = CENTER_LEFT});
    followValue();
}

void Fact::setValue(String value) {
    _value->setText(std::move(value));
    followValue();
}

void Fact::setValue(String value, Colour colour) {
    _value->setText(std::move(value), colour);
    followValue();
}

void Fact::followValue() {
    // _value must hold its new text by now, as its right edge becomes the width.
    if (!_hasWidth) setSize({_value->box().right(), HEIGHT});
}

}  // namespace ovri
