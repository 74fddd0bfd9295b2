/*
 * Paints pictures, colour layers, gradients, lines, sweeps and canvases through the Painter.
 * Setters that only affect the look call invalidate() when their value changes; paint() later
 * turns the stored state, with the transform, colour and opacity it is handed, into draw calls.
 * Sweep builds on Picture and uses its frame, while Canvas has a texture of its own that fill()
 * and erase() edit in place. Boxes have y upwards and texture rows run down, so several methods
 * turn y over.
 */
#include "engine/picture.h"

#include <numbers>

#include "engine/app.h"
#include "engine/load.h"
#include "engine/softrenderer.h"
#include "engine/texture.h"

namespace ovri {
namespace {

// Also bounds the work, since what a factor has above 1 costs the Painter further passes: 4 at
// most.
constexpr double HIGHEST_TINT = 4;

/// A side that is not given takes that of `otherwise`.
Size sizeOr(Size given, Size otherwise) {
    return {given.width > 0 ? given.width : otherwise.width, given.height > 0 ? given.height : otherwise.height};
}

Rect boxOf(Size size) {
    return {0, 0, size.width, size.height};
}

/// Where a nine-slice is cut along one axis.
struct Cuts {
    std::array<int, 4> source;     // in pixels of the frame
    std::array<double, 4> target;  // in the node's box
};

Cuts cutsOf(double middleStart, double middleLength, int pixels, int density, double length) {
    const auto pixelAt = [&](double place, int low, int high) {
        return static_cast<int>(std::clamp<double>(std::round(place) * density, low, high));
    };
    // The limits leave the middle at least one pixel, which needs `pixels` to be 1 or more.
    const int first = pixelAt(middleStart, 0, pixels - 1);
    const int second = pixelAt(middleStart + middleLength, first + 1, pixels);
    const double head = 1.0 * first / density, tail = 1.0 * (pixels - second) / density;
    // Ends that do not fit shrink alike: two of 10 in a length of 15 become 7.5 each, and the
    // middle vanishes.
    const double shrink = head + tail > length ? length / (head + tail) : 1;
    return {{0, first, second, pixels}, {0, head * shrink, length - tail * shrink, length}};
}

// A `factor` of 255 leaves the value as it is: halfway from 0 to 200 under 128 gives 50.
// `fraction` has to lie within 0 to 1 for the result to fit.
UInt8 between(UInt8 from, UInt8 to, double fraction, UInt8 factor) {
    return static_cast<UInt8>(std::lround(std::lerp(1.0 * from, 1.0 * to, fraction) * factor / 255));
}

/// Where a clock hand that has made `turns` leaves the unit square.
Point rimAt(double turns) {
    const Point hand{std::sin(2 * std::numbers::pi * turns), std::cos(2 * std::numbers::pi * turns)};
    // Dividing by the longer part stretches the hand to the rim: 0 turns give (0.5, 1), an eighth
    // gives the corner (1, 1).
    return CENTER + hand / (2 * std::max(std::abs(hand.x), std::abs(hand.y)));
}

}  // namespace

Picture::Picture(const Options& options)
    : _blend(options.blend),
      _flipX(options.flipX),
      _sliced(options.stretch || options.insets),
      _insets(options.insets) {
    setAnchor(CENTER);
    setScale(options.scale);
    // Must come before the flags are set, as setFrame() clears them for a picture that is not
    // sliced. A given width of 200 with a 100 by 50 frame ends as 200 by 50.
    if (!options.file.empty()) setPicture(options.file);
    _widthSet = options.width > 0;
    _heightSet = options.height > 0;
    Node::setSize(sizeOr({options.width, options.height}, naturalSize()));
}

bool Picture::setPicture(std::string_view name) {
    auto frame = textures().find(name);
    if (frame) setFrame(std::move(*frame));
    // Moving the frame out leaves the optional filled, so this still tells whether the name was
    // found.
    return frame.has_value();
}

void Picture::setFrame(Frame frame) {
    if (frame.texture == _frame.texture && frame.name == _frame.name) return;
    _frame = std::move(frame);
    // A plain picture takes on the size of a new frame, while a sliced one keeps the sides that
    // were set.
    if (!_sliced) _widthSet = _heightSet = false;
    Node::setSize({_widthSet ? width() : _frame.size.width, _heightSet ? height() : _frame.size.height});
    invalidate();
}

void Picture::setSize(Size size) {
    _widthSet = _heightSet = true;
    Node::setSize(size);
}

void Picture::setFlipX(bool flip) {
    if (std::exchange(_flipX, flip) != flip) invalidate();
}

void Picture::setFlipY(bool flip) {
    if (std::exchange(_flipY, flip) != flip) invalidate();
}

void Picture::setBlend(Blend blend) {
    if (std::exchange(_blend, blend) != blend) invalidate();
}

// Replaces the whole filter: this sets the tint back to 1, and applyTint() in turn ends gray.
void Picture::applyGray(bool gray) {
    setFilter({.gray = gray});
}

void Picture::applyTint(double r, double g, double b) {
    const auto factor = [](double value) { return static_cast<float>(value > 0 ? std::min(value, HIGHEST_TINT) : 0); };
    setFilter({.r = factor(r), .g = factor(g), .b = factor(b)});
}

void Picture::setFilter(const Filter& filter) {
    if (std::exchange(_filter, filter) != filter) invalidate();
}

Transform Picture::flipped(const Transform& toWorld, Size drawn) const {
    if (!_flipX && !_flipY) return toWorld;
    // Mirrors inside the box before going to the world: at width 100, x 10 becomes 90.
    return toWorld * Transform{.a = _flipX ? -1.0 : 1.0,
                               .d = _flipY ? -1.0 : 1.0,
                               .tx = _flipX ? drawn.width : 0,
                               .ty = _flipY ? drawn.height : 0};
}

void Picture::paint(Painter& painter, const Paint& how) {
    if (!_frame.texture) return;
    if (_sliced) return paintSlices(painter, how);
    // Drawn at the frame's size, whatever setSize() said; only slices fill the node's box.
    painter.drawTexture(*_frame.texture, _frame.source, boxOf(_frame.size), flipped(how.toWorld, _frame.size),
                        inkFor(how));
}

void Picture::paintSlices(Painter& painter, const Paint& how) const {
    if (size().empty() || !painter.shows(boxOf(size()), how.toWorld)) return;
    const Size third = _frame.size * (1.0 / 3);
    const Rect middle =
        _insets && *_insets != Rect{} ? *_insets : Rect{third.width, third.height, third.width, third.height};
    const int density = _frame.texture->density();
    const Cuts across = cutsOf(middle.x, middle.width, _frame.source.width, density, width());
    const Cuts down = cutsOf(middle.y, middle.height, _frame.source.height, density, height());
    const Transform toWorld = flipped(how.toWorld, size());
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            const PixelRect source{_frame.source.x + across.source[column], _frame.source.y + down.source[row],
                                   across.source[column + 1] - across.source[column],
                                   down.source[row + 1] - down.source[row]};
            // Cuts count from the top, but the box has y upwards: at height 100, a top row from 0
            // to 10 lies at y 90.
            const Rect target{across.target[column], height() - down.target[row + 1],
                              across.target[column + 1] - across.target[column],
                              down.target[row + 1] - down.target[row]};
            if (!target.empty()) painter.drawTexture(*_frame.texture, source, target, toWorld, inkFor(how));
        }
    }
}

void setGray(Borrowed<Node> node, bool gray, const GrayOptions& options) {
    const auto apply = [&](Node& each) {
        each.applyGray(gray);
        if (options.disable) each.disableForGray(gray);
    };
    if (options.children) return node->forTree(apply);
    apply(*node);
}

void setTint(Borrowed<Node> node, double r, double g, double b) {
    node->applyTint(r, g, b);
}

void setTint(Borrowed<Node> node, double factor) {
    node->applyTint(factor, factor, factor);
}

bool hasPicture(std::string_view name) {
    return textures().hasPicture(name);
}

ColourLayer::ColourLayer(const Options& options) {
    setSize(sizeOr({options.width, options.height}, screenSize()));
    setColour(options.colour);
    setOpacity(options.opacity);
}

void ColourLayer::paint(Painter& painter, const Paint& how) {
    painter.fill(boxOf(size()), how.toWorld, {how.colour, how.opacity});
}

GradientLayer::GradientLayer(const Options& options)
    : _from{.colour = options.from, .opacity = options.fromOpacity},
      _to{.colour = options.to, .opacity = options.toOpacity},
      _along(options.along) {
    setSize(sizeOr({options.width, options.height}, screenSize()));
}

void GradientLayer::paint(Painter& painter, const Paint& how) {
    // The farthest corner is half of this away along the direction, so `way` stays within 0 to 1.
    // For (1, 1) the lower left gets 0, the upper right 1 and the other two 0.5. Without a
    // direction all corners take the first colour.
    const double reach = std::abs(_along.x) + std::abs(_along.y);
    const auto corner = [&](Point unit) {
        const Point offset = unit - CENTER;
        const double way = reach > 0 ? 0.5 + (offset.x * _along.x + offset.y * _along.y) / reach : 0;
        return Vertex{how.toWorld({unit.x * width(), unit.y * height()}),
                      {between(_from.colour.r, _to.colour.r, way, how.colour.r),
                       between(_from.colour.g, _to.colour.g, way, how.colour.g),
                       between(_from.colour.b, _to.colour.b, way, how.colour.b)},
                      std::lerp(_from.opacity, _to.opacity, way) * how.opacity / OPAQUE};
    };
    painter.drawTriangles(nullptr, std::array{corner(BOTTOM_LEFT), corner(BOTTOM_RIGHT), corner(TOP_RIGHT),
                                              corner(BOTTOM_LEFT), corner(TOP_RIGHT), corner(TOP_LEFT)});
}

Line::Line(const Options& options) : _from(options.from), _to(options.to), _thickness(options.thickness) {
    setColour(options.colour);
}

void Line::paint(Painter& painter, const Paint& how) {
    const Point way = _to - _from;
    const Ink ink{how.colour, how.opacity};
    // Also catches two equal ends, for which the division by the length below would not work.
    if (way.x == 0) {
        const Rect bar{_from.x - _thickness / 2, std::min(_from.y, _to.y), _thickness, std::abs(way.y)};
        return painter.fill(bar, how.toWorld, ink);
    }
    const Point unit = way / way.length();
    // Lays the x axis along the line: from (0, 0) to (3, 4) the unit is (0.6, 0.8), and the bar's
    // end at x 5 lands on (3, 4).
    const Transform alongLine{unit.x, unit.y, -unit.y, unit.x, _from.x, _from.y};
    painter.fill({0, -_thickness / 2, way.length(), _thickness}, how.toWorld * alongLine, ink);
}

Sweep::Sweep(const Options& options) : Picture({.file = options.file}), _reverse(options.reverse) {
    setPercent(options.percent);
}

void Sweep::setPercent(double percent) {
    percent = percent > 0 ? std::min(percent, 100.0) : 0;
    if (std::exchange(_percent, percent) != percent) invalidate();
}

void Sweep::paint(Painter& painter, const Paint& how) {
    if (!frame().texture || !painter.shows(boxOf(naturalSize()), how.toWorld)) return;
    const PixelRect& source = frame().source;
    const auto vertex = [&](Point unit) {
        // Mirrored before both place and source are worked out, so the hand runs the other way
        // while the picture itself is not flipped.
        if (_reverse) unit.x = 1 - unit.x;
        return Vertex{how.toWorld({unit.x * naturalSize().width, unit.y * naturalSize().height}),
                      how.colour,
                      how.opacity,
                      {source.x + unit.x * source.width, source.bottom() - unit.y * source.height}};
    };
    // In eighths, since every other one ends in a corner.
    constexpr double EIGHTH = 0.125;
    const double turns = _percent / 100;
    std::vector<Vertex> fan;
    // At 30 percent the triangles end at 0.125, 0.25 and 0.3 turns. A step across a corner would
    // cut it off.
    for (double from = 0; from < turns; from += EIGHTH) {
        fan.insert(fan.end(), {vertex(CENTER), vertex(rimAt(from)), vertex(rimAt(std::min(from + EIGHTH, turns)))});
    }
    painter.drawTriangles(frame().texture.get(), fan, inkFor(how));
}

Canvas::Canvas(const Options& options) : _covered(sizeOr({options.width, options.height}, screenSize())) {
    // With a frame twice as wide as the screen size, a canvas of 100 by 50 gets 200 by 100 pixels,
    // or 100 by 50 with halfSize.
    const double density = engine().frameSize().width / screenSize().width;
    const Size pixels = _covered * (options.halfSize ? density / 2 : density);
    _texture = std::make_shared<Texture>(std::ceil(pixels.width), std::ceil(pixels.height));
}

void Canvas::fill(Colour colour, double opacity) {
    const auto alpha = static_cast<UInt8>(std::lround(std::clamp(opacity, 0.0, OPAQUE)));
    // Overwrites instead of blending, so earlier fills and erasures are lost.
    std::ranges::fill(_texture->edit(_texture->area()).pixels, pixelOf(colour, alpha));
    invalidate();
}

void Canvas::erase(std::string_view picture, Point centre, Size size) {
    const auto frame = textures().find(picture);
    if (!frame) return;
    // Taken from the real texture, whose sides were rounded up, not from the density.
    const double across = _texture->width() / _covered.width, down = _texture->height() / _covered.height;
    // Turns y over: at height 50, a picture 4 high centred on 10 starts 38 units from the top.
    const Rect place{(centre.x - size.width / 2) * across, (_covered.height - centre.y - size.height / 2) * down,
                     size.width * across, size.height * down};
    eraseBy(_texture->edit(_texture->area()), place, frame->texture->bitmap(), frame->source);
    invalidate();
}

void Canvas::paint(Painter& painter, const Paint& how) {
    // Centred on the node's origin, unlike the layers, whose box starts there.
    const Rect target{-_covered.width / 2, -_covered.height / 2, _covered.width, _covered.height};
    painter.drawTexture(*_texture, _texture->area(), target, how.toWorld, {how.colour, how.opacity});
}

}  // namespace ovri
