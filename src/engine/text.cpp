#include "engine/text.h"

#include <algorithm>

#include "engine/glyphs.h"
#include "engine/painter.h"

namespace ovri {
namespace {

// In fractions of the font size.
constexpr double LINE_HEIGHT = 1.17;
constexpr double MIDDLE_OF_INK = 0.36;  // of Chinese characters and digits, above the baseline

constexpr double LARGEST_GLYPH = 200;  // in pixels; larger ones are stretched
constexpr double WIDEST_OUTLINE = 32;  // in pixels
constexpr double SCALE_TOLERANCE = 1e-6;

template <class Integer>
Integer inSteps(double pixels) {
    return static_cast<Integer>(std::lround(pixels * GlyphKey::STEPS));
}

Point rounded(Point point) {
    return {std::round(point.x), std::round(point.y)};
}

/// Moves by less than a pixel, so that the origin lies on a corner of one.
Transform snapped(Transform toWorld, const Transform& toPixels) {
    const Point origin = toPixels.inverted()(rounded(toPixels({toWorld.tx, toWorld.ty})));
    toWorld.tx = origin.x;
    toWorld.ty = origin.y;
    return toWorld;
}

}  // namespace

/// One coat of the text: its shadow, its outline or its face. It is laid on in the pixels of the glyphs.
struct Label::Pass {
    double density;  // pixels of the glyphs for each unit of the label
    Transform toWorld;
    GlyphKey glyph;
    Ink ink;
    Point offset;
};

Label::Label(const Options& options)
    : _text(options.text),
      _box{options.width, options.height},
      _fontSize(options.size),
      _align(options.align),
      _verticalAlign(options.verticalAlign),
      _outline(options.outline),
      _shadow(options.shadow) {
    setAnchor(CENTER);
    setColour(options.colour);
    typeset();
}

Ref<Label> Label::clone() const {
    return placed<Label>({.text = _text,
                          .size = _fontSize,
                          .colour = colour(),
                          .align = _align,
                          .verticalAlign = _verticalAlign,
                          .outline = _outline,
                          .shadow = _shadow,
                          .width = _box.width,
                          .height = _box.height});
}

void Label::setText(String text) {
    if (text == _text) return;
    _text = std::move(text);
    typeset();
}

void Label::setFontSize(double size) {
    if (std::exchange(_fontSize, size) != size) typeset();
}

void Label::setSize(Size box) {
    if (std::exchange(_box, box) != box) typeset();
}

void Label::setOutline(std::optional<Outline> outline) {
    _outline = outline;
    invalidate();
}

void Label::applyGray(bool gray) {
    if (std::exchange(_gray, gray) != gray) invalidate();
}

void Label::typeset() {
    _typeset = Typeset(_text, _fontSize, _box.width);
    Node::setSize({_box.width > 0 ? _box.width : _typeset.widest(),
                   _box.height > 0 ? _box.height : _typeset.rows().size() * lineHeight(_fontSize)});
    invalidate();
}

/// A label at rest gets glyphs of exactly its size. One that grows, shrinks or is turned stretches those of a power
/// of two, or each frame would rasterise the whole text anew.
double Label::rasterScale(const Transform& toWorld) {
    const double scale = std::max(std::hypot(toWorld.a, toWorld.b), std::hypot(toWorld.c, toWorld.d));
    const bool changing = std::abs(_paintedScale.value_or(scale) - scale) > SCALE_TOLERANCE;
    _paintedScale = scale;
    if (changing) invalidate();  // one more frame, to come to rest in
    return changing || !toWorld.upright() ? std::exp2(std::round(std::log2(scale))) : scale;
}

void Label::paint(Painter& painter, const Paint& how) {
    const double density = std::min(painter.pixelScale() * rasterScale(how.toWorld), LARGEST_GLYPH / _fontSize);
    if (!(density > 0 && density * _fontSize >= 1)) return;

    const Transform toWorld = how.toWorld * Transform{.a = 1 / density, .d = 1 / density};
    const auto coat = [&](Colour colour, double outline, Point offset) {
        paintRows(painter, {.density = density,
                            .toWorld = snapped(toWorld, painter.toPixels()),
                            .glyph = {.size = inSteps<UInt16>(_fontSize * density),
                                      .outline = inSteps<UInt8>(std::clamp(outline * density, 0.0, WIDEST_OUTLINE))},
                            .ink = {.colour = colour, .opacity = how.opacity, .filter = {.gray = _gray}},
                            .offset = rounded(offset * density)});
    };
    if (_shadow) coat(_shadow->colour, _outline ? _outline->width : 0, _shadow->offset);
    if (_outline) coat(_outline->colour, _outline->width, {});
    coat(how.colour, 0, {});
}

std::size_t Label::shownRows() const {
    const double fitting = std::max(1.0, std::round(height() / lineHeight(_fontSize)));
    return static_cast<std::size_t>(std::min<double>(_typeset.rows().size(), fitting));
}

Rect Label::inkBox() const {
    const double step = lineHeight(_fontSize), lines = shownRows() * step, leading = step - _fontSize;
    const double top = height() - (height() - lines) * shareBefore(_verticalAlign);
    const double widest = _typeset.widest();
    return {(width() - widest) * shareBefore(_align), top - lines + leading / 2, widest, lines - leading};
}

void Label::paintRows(Painter& painter, const Pass& pass) const {
    const auto rows = std::span(_typeset.rows()).first(shownRows());
    const double step = lineHeight(_fontSize);
    const double top = height() - (height() - rows.size() * step) * shareBefore(_verticalAlign);
    double baseline = top - step / 2 - MIDDLE_OF_INK * _fontSize;
    for (const Typeset::Row& row : rows) {
        const Point start{(width() - row.width) * shareBefore(_align), baseline};
        paintRow(painter, pass, row, rounded(start * pass.density) + pass.offset);
        baseline -= step;
    }
}

void Label::paintRow(Painter& painter, const Pass& pass, const Typeset::Row& row, Point start) const {
    const double em = _fontSize * pass.density;
    const auto shows = [&](double x, double width) {
        return painter.shows(Rect{x, start.y, width, em}.grown(em / 2), pass.toWorld);
    };
    if (!shows(start.x, row.width * pass.density)) return;

    GlyphAtlas& atlas = glyphAtlas();
    GlyphKey key = pass.glyph;
    double pen = start.x;
    for (const Typeset::Letter& letter : _typeset.letters(row)) {
        const double x = std::exchange(pen, pen + letter.advance * pass.density);
        if (inkless(letter.code) || !shows(x, em)) continue;
        // Narrow letters would be spaced unevenly on whole pixels, so they exist in several shifts.
        const double place = ideographic(letter.code) ? std::round(x) : x + 0.5 / GlyphKey::STEPS;
        const double pixel = std::floor(place);
        key.code = letter.code;
        key.shift = static_cast<UInt8>((place - pixel) * GlyphKey::STEPS);
        const auto& [source, left, bottom] = atlas.find(key);
        const Rect target(pixel + left, start.y + bottom, source.width, source.height);
        if (!target.empty()) painter.drawTexture(atlas.texture(), source, target, pass.toWorld, pass.ink);
    }
}

double textWidth(std::string_view text, double size) {
    return Typeset(text, size, 0).widest();
}

double lineHeight(double size) {
    return std::ceil(size * LINE_HEIGHT);
}

}  // namespace ovri
