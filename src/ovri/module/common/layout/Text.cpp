#include "ovri/module/common/layout/Text.h"

namespace ovri {
namespace {

constexpr double SMALLEST_SIZE = 14;  // of a wrapped text; if that is not enough, it is scaled

}  // namespace

Text::Text(const Options& options) : _options(options), _runs(put<UIRichText>(*this, {.align = options.align})) {
    setName(options.name);
    setCascade(true);
    setAnchor({shareBefore(options.align), options.wrap ? 1 : 0.5});
    typeset();
}

void Text::setText(String text) {
    setText(std::move(text), _options.style.colour);
}

void Text::setText(String text, Colour colour) {
    if (text == _options.text && colour == _options.style.colour) return;
    _options.text = std::move(text);
    _options.style.colour = colour;
    typeset();
}

void Text::setStyle(const TextStyle& style) {
    _options.style = style;
    typeset();
}

void Text::setSize(Size room) {
    _options.width = room.width;
    _options.height = room.height;
    typeset();
}

void Text::typeset() {
    const Size room{_options.width, _options.height};
    const bool wraps = _options.wrap && room.width > 0;
    const auto tooHigh = [&] { return room.height > 0 && _runs->height() > room.height; };
    _runs->ignoreContentAdaptWidth(!wraps).setSize({room.width, 0});
    for (double size = _options.size.value_or(_options.style.size);; --size) {
        _runs->setTable(colourRuns(_options.text, size, _options.style.colour));
        if (!wraps || !tooHigh() || size <= SMALLEST_SIZE) break;
    }

    double scale = tooHigh() ? room.height / _runs->height() : 1;
    if (room.width > 0 && _runs->width() > room.width) scale = std::min(scale, room.width / _runs->width());
    const Size used{_runs->width() * scale, _runs->height() * scale};
    Node::setSize({room.width > 0 ? room.width : used.width, room.height > 0 ? room.height : used.height});
    _runs->setScale(scale);
    _runs->setPosition(
        {(width() - used.width) * shareBefore(_options.align), (height() - used.height) * (wraps ? 1 : 0.5)});
}

}  // namespace ovri
