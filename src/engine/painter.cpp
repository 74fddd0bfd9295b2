/*
 * Turns textures, rectangles and triangles given in the world into whole-pixel boxes or shaded
 * triangles for the renderer. Upright shapes go to drawBox() after snapping and clipping here;
 * turned ones become two triangles and pass through drawShaded(), which hands the clip on. Colour
 * and opacity are packed by shadeOf(), one pass at a time. The current clip starts as the view,
 * and pushClip() and popClip() must pair up.
 */
#include "engine/painter.h"

#include "engine/renderer.h"
#include "engine/texture.h"

namespace ovri {
namespace {

/// The whole pixel at which an edge begins to count. Centred pictures of odd size lie exactly between two, so the
/// decision is moved off that spot, where rounding errors would make neighbours disagree.
int snapped(double edge) {
    // Halves go down: 2.5 gives 2 and -0.5 gives -1. Limiting edges to 2^28 either way keeps the
    // sums and later differences within an int.
    constexpr double FAR = 1 << 28, NEARLY_HALF = 0.499;
    // NaN ends up far away too. The sum is positive, so the cast rounds down.
    return static_cast<int>((edge > -FAR ? std::min(edge, FAR) : -FAR) + (FAR + NEARLY_HALF)) - static_cast<int>(FAR);
}

// The size comes from the two snapped edges, not from the length, so rectangles that share an edge
// meet. From 0.3 to 1.7 covers pixels 0 and 1.
PixelRect snapped(const Rect& rect) {
    const int left = snapped(rect.x), top = snapped(rect.y);
    return {left, top, snapped(rect.right()) - left, snapped(rect.top()) - top};
}

/// One axis of an upright picture: the pixels that it covers, and what it shows there.
struct Run {
    int first = 0, count = 0;
    // A negative sourceLength means that the source is read backwards.
    double source = 0, sourceLength = 0;
};

/// The edges `from` and `to` show the start and the end of the source; `low` and `high` clip.
inline Run runOf(double from, double to, int source, int sourceLength, int low, int high) {
    const int start = snapped(from), end = snapped(to);
    const int first = std::max(std::min(start, end), low), count = std::min(std::max(start, end), high) - first;
    if (count <= 0) return {};
    constexpr double UNNOTICED = 0.01;
    // A picture at its own size is copied pixel for pixel, though its edges may lie off the grid.
    // Mirrored from 10 to 0 with 10 source pixels, it starts at source 10 and has length -10.
    if (std::abs(end - start) == sourceLength && std::abs(std::abs(to - from) - sourceLength) < UNNOTICED) {
        const int direction = end > start ? 1 : -1;
        return {first, count, 1.0 * (source + (first - start) * direction), 1.0 * count * direction};
    }
    // The divisor is not zero here, since equal edges leave no pixels. With 10 source pixels over
    // 0 to 20 and `low` at 4, the run starts at source 2 and its 16 pixels take 8.
    const double step = sourceLength / (to - from);
    return {first, count, source + (first - from) * step, count * step};
}

/// How often the ink has to be laid on: what a factor has above 1 is added in further passes.
int passesOf(const Ink& ink) {
    const float most = std::max({ink.filter.r, ink.filter.g, ink.filter.b});
    return most <= 1 ? 1 : static_cast<int>(std::ceil(most));
}

// Each pass takes at most 1 of a factor: 200 times 2.5 goes out as 200, 200 and 100. Only the
// first pass of a normal blend covers what lies below; the others have a cover of 0 and just add.
inline Pixel shadeOf(const Ink& ink, int pass) {
    const float opacity = static_cast<float>(ink.opacity > 0 ? std::min(ink.opacity / OPAQUE, 1.0) : 0);
    const auto channel = [&](UInt8 value, float factor) {
        return static_cast<Pixel>(value * opacity * std::clamp(factor - pass, 0.f, 1.f) + 0.5f);
    };
    const Pixel cover = pass == 0 && ink.blend == Blend::Normal ? channel(255, 1) : 0;
    return cover << 24 | channel(ink.colour.r, ink.filter.r) << 16 | channel(ink.colour.g, ink.filter.g) << 8 |
           channel(ink.colour.b, ink.filter.b);
}

}  // namespace

Painter::Painter(Renderer& renderer, const Transform& toPixels, PixelRect view)
    : _renderer(renderer), _toPixels(toPixels), _clip(view) {}

void Painter::drawTexture(Texture& texture, PixelRect source, const Rect& target, const Transform& toWorld,
                          const Ink& ink) {
    if (ink.opacity <= 0 || source.empty()) return;
    if (!toWorld.upright()) return drawTurned(&texture, source, target, toWorld, ink);

    // The source starts at its top row, so the upper left corner comes first.
    const Point from = _toPixels(toWorld({target.x, target.top()})),
                to = _toPixels(toWorld({target.right(), target.y}));
    const Run across = runOf(from.x, to.x, source.x, source.width, _clip.x, _clip.right());
    const Run down = runOf(from.y, to.y, source.y, source.height, _clip.y, _clip.bottom());
    // An infinite edge gets through the snapping but leaves NaN in the source.
    if (across.count == 0 || down.count == 0 || !std::isfinite(across.source + down.source)) return;
    for (int pass = 0, passes = passesOf(ink); pass < passes; ++pass) {
        _renderer.drawBox({&texture, source, ink.filter.gray}, {across.first, down.first, across.count, down.count},
                          {across.source, down.source, across.sourceLength, down.sourceLength}, shadeOf(ink, pass));
    }
}

void Painter::fill(const Rect& target, const Transform& toWorld, const Ink& ink) {
    if (ink.opacity <= 0 || target.empty()) return;
    if (!toWorld.upright()) return drawTurned(nullptr, {}, target, toWorld, ink);

    Rect pixels = (_toPixels * toWorld).bounds(target);
    if (pixels.empty()) return;
    // A bar from 5.3 to 5.5 would snap to no pixel at all; widened to 6.3 it gets one.
    pixels.width = std::max(pixels.width, 1.0);
    pixels.height = std::max(pixels.height, 1.0);
    const PixelRect box = snapped(pixels).intersected(_clip);
    if (!box.empty()) _renderer.drawBox({}, box, {}, shadeOf(ink, 0));
}

void Painter::drawTurned(Texture* texture, PixelRect source, const Rect& target, const Transform& toWorld,
                         const Ink& ink) {
    if (!shows(target, toWorld)) return;
    const auto corner = [&](double across, double up) {
        return Vertex{toWorld({target.x + across * target.width, target.y + up * target.height}),
                      ink.colour,
                      ink.opacity,
                      {source.x + across * source.width, source.bottom() - up * source.height}};
    };
    drawShaded({texture, source, ink.filter.gray},
               std::array{corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 0), corner(1, 1), corner(0, 1)}, ink);
}

void Painter::drawTriangles(Texture* texture, std::span<const Vertex> vertices, const Ink& ink) {
    drawShaded({texture, texture ? texture->area() : PixelRect{}, ink.filter.gray}, vertices, ink);
}

void Painter::drawShaded(const Brush& brush, std::span<const Vertex> vertices, const Ink& ink) {
    if (_clip.empty()) return;
    std::vector<Corner> corners;
    corners.reserve(vertices.size() * passesOf(ink));
    for (int pass = 0; pass < passesOf(ink); ++pass) {
        for (const Vertex& vertex : vertices) {
            // One such vertex drops the whole call, as nothing has reached the renderer yet.
            if (!std::isfinite(vertex.at.x + vertex.at.y)) return;
            const Ink own{vertex.colour, vertex.opacity, ink.blend, ink.filter};
            corners.push_back({_toPixels(vertex.at), vertex.source, shadeOf(own, pass)});
        }
    }
    _renderer.drawTriangles(brush, corners, _clip);
}

bool Painter::shows(const Rect& target, const Transform& toWorld) const {
    return !snapped((_toPixels * toWorld).bounds(target).grown(1)).intersected(_clip).empty();
}

void Painter::pushClip(const Rect& clip) {
    _outerClips.push_back(_clip);
    const PixelRect inner = snapped(_toPixels.bounds(clip)).intersected(_clip);
    _clip = inner.empty() ? PixelRect{} : inner;
}

void Painter::popClip() {
    _clip = _outerClips.back();
    _outerClips.pop_back();
}

}  // namespace ovri
