/*
 * Notes down a frame's boxes and triangles as strokes, then paints them into a bitmap in memory.
 * begin() opens the frame, and each stroke folds its digest into the tiles it touches; read()
 * compares these digests with those last shown, joins the changed tiles to rectangles and paints
 * the strokes again within them, from black up and in drawing order. Pixels are read from a
 * texture in fixed-point steps, multiplied by a shade and laid over the output. eraseBy() needs no
 * renderer and shares the sampling and shading.
 */
#include "engine/softrenderer.h"

#include <bit>
#include <cstring>
#include <utility>

#include "engine/texture.h"

namespace ovri {
namespace {

// As a shade this changes nothing, since times() by 255 gives back the channel; blendRow() skips
// the multiplication for it.
constexpr Pixel PLAIN = 0xffffffff;
constexpr Pixel EVEN_BYTES = 0x00ff00ff;

// Blending works on four pixels at once, with every other channel spread out to 16 bits.
constexpr int PACK = 4;
using Pack = Pixel __attribute__((vector_size(16)));
using Channels = UInt16 __attribute__((vector_size(16)));

Channels blueRed(Pack pixels) {
    return std::bit_cast<Channels>(pixels & EVEN_BYTES);
}

Channels greenAlpha(Pack pixels) {
    return std::bit_cast<Channels>(pixels) >> 8;
}

// Both halves must hold values up to 255, for a larger one in `blueRed` would spill into its
// neighbour's byte.
Pack joined(Channels blueRed, Channels greenAlpha) {
    return std::bit_cast<Pack>(blueRed | greenAlpha << 8);
}

/// a b / 255, rounded.
Channels times(Channels a, Channels b) {
    // The largest product, 255 * 255 + 128 = 65153, still fits into 16 bits. Adding its own 256th
    // turns the division by 256 into one by 255: 100 * 128 gives 12928, then 12978 >> 8 = 50.
    const Channels product = a * b + 128;
    return (product + (product >> 8)) >> 8;
}

/// For sums of two channels.
Channels capped(Channels sum) {
    // A sum above 255 has bit 8 set, and the negative of that bit fills the lane: 300 becomes 255,
    // while 200 passes unchanged.
    return (sum | -(sum >> 8)) & 0xff;
}

Pack shaded(Pack pixels, Pack shade) {
    return joined(times(blueRed(pixels), blueRed(shade)), times(greenAlpha(pixels), greenAlpha(shade)));
}

Pixel shaded(Pixel pixel, Pixel shade) {
    return shaded(Pack{pixel}, Pack{shade})[0];
}

// Colours count as already multiplied by their alpha, so `above` is added as it is and `below` is
// weakened by 255 minus that alpha. Both 16-bit lanes of a pixel need this number, hence the shift
// by 16. With an alpha of 192 above, 63 is left, and a channel of 100 below adds 25.
inline Pack over(Pack above, Pack below) {
    const Pack clear = ~above >> 24;
    const auto through = std::bit_cast<Channels>(clear | clear << 16);
    return joined(capped(blueRed(above) + times(blueRed(below), through)),
                  capped(greenAlpha(above) + times(greenAlpha(below), through)));
}

inline void blendRow(Pixel* target, const Pixel* source, int count, Pixel shade) {
    for (; count >= PACK; count -= PACK, source += PACK, target += PACK) {
        Pack above, below;
        std::memcpy(&above, source, sizeof above);
        if (shade != PLAIN) above = shaded(above, Pack{} + shade);
        const auto halves = std::bit_cast<std::array<UInt64, 2>>(above);
        // Zeros would leave the target as it is. Asking after the shading catches a shade of zero
        // as well.
        if ((halves[0] | halves[1]) == 0) continue;
        constexpr UInt64 ALPHAS = 0xff000000ff000000;
        // Four opaque pixels hide what is below, so the target need not be read. One alpha under
        // 255 sends the whole pack through over().
        if ((halves[0] & halves[1] & ALPHAS) != ALPHAS) {
            std::memcpy(&below, target, sizeof below);
            above = over(above, below);
        }
        std::memcpy(target, &above, sizeof above);
    }
    // The last pixels, three at most, go singly, so that nothing past `count` is read or written.
    for (int i = 0; i < count; ++i) target[i] = over(shaded(Pack{source[i]}, Pack{shade}), Pack{target[i]})[0];
}

/// From `a` towards `b` by weight / 256.
inline Pixel mixed(Pixel a, Pixel b, Pixel weight) {
    constexpr Pixel HALF = 0x00800080;
    // Two channels share one multiplication. The weights add up to 256, so a channel comes to at
    // most 255 * 256 + 128 = 65408 and cannot carry into the next. A weight of 256 gives exactly
    // `b`, which shadeRow() needs at the end of a row.
    const Pixel even = (a & EVEN_BYTES) * (256 - weight) + (b & EVEN_BYTES) * weight + HALF;
    const Pixel odd = (a >> 8 & EVEN_BYTES) * (256 - weight) + (b >> 8 & EVEN_BYTES) * weight + HALF;
    return (even >> 8 & EVEN_BYTES) | (odd & ~EVEN_BYTES);
}

/// Places in a texture are walked in whole numbers, with this many bits behind the point.
constexpr int FRACTION_BITS = 24;

Int64 fixed(double value) {
    // The clamp keeps the result below 1.7e13, which leaves 64 bits ample room for the steps added
    // later.
    constexpr double FAR = 1e6;
    return std::llround(std::clamp(value, -FAR, FAR) * (1 << FRACTION_BITS));
}

/// Reads `bitmap` smoothly along a straight way, as if the edges of `bounds` went on for ever.
void smoothRow(std::span<Pixel> result, const Bitmap& bitmap, PixelRect bounds, Point from, Point step) {
    const Int64 left = fixed(bounds.x), right = fixed(bounds.right() - 1), stepX = fixed(step.x);
    const Int64 top = fixed(bounds.y), bottom = fixed(bounds.bottom() - 1), stepY = fixed(step.y);
    // Pixel centres lie at halves, so half a pixel is taken off: a place of 3.75 becomes 3.25,
    // which is pixel 3 with a weight of 64 for pixel 4.
    Int64 wayX = fixed(from.x - 0.5), wayY = fixed(from.y - 0.5);
    for (Pixel& pixel : result) {
        // Clamped copies are read while the way itself walks on, so that a way from outside enters
        // the bounds at the right step.
        const Int64 x = std::clamp(wayX, left, right), y = std::clamp(wayY, top, bottom);
        const Pixel weightX = x >> (FRACTION_BITS - 8) & 0xff, weightY = y >> (FRACTION_BITS - 8) & 0xff;
        // A neighbour without weight is not read, for there may be none.
        const Pixel* upper = bitmap.row(y >> FRACTION_BITS) + (x >> FRACTION_BITS);
        const Pixel* lower = weightY ? upper + bitmap.width : upper;
        const int next = weightX != 0;
        // Mixing equal pixels gives the same pixel back, so plain areas can skip it.
        const bool flat = upper[0] == upper[next] && lower[0] == lower[next] && upper[0] == lower[0];
        pixel = flat ? upper[0]
                     : mixed(mixed(upper[0], upper[next], weightX), mixed(lower[0], lower[next], weightX), weightY);
        wayX += stepX;
        wayY += stepY;
    }
}

// Has to round like mixed() for single pixels, or smoothRow() and Stretcher would differ. The sums
// stay within 65408 and so within their lanes.
inline Pack mixed(Pack a, Pack b, Channels weight) {
    const auto mix = [weight](Channels from, Channels to) { return (from * (256 - weight) + to * weight + 128) >> 8; };
    return joined(mix(blueRed(a), blueRed(b)), mix(greenAlpha(a), greenAlpha(b)));
}

/// What smoothRow() gives, several times faster, for an upright picture such as all of a zoomed scene: its columns are
/// the same in every row, and a row of the texture, once stretched, serves the rows of the output above and below it.
class Stretcher {
public:
    /// Leaves out the first columns.
    Stretcher(const Bitmap& bitmap, PixelRect bounds, double fromX, double stepX, int leftOut, int count)
        : _bitmap(bitmap), _bounds(bounds), _columns((count + PACK - 1) / PACK), _result(_columns.size() * PACK) {
        const Int64 step = fixed(stepX);
        // `fromX` belongs to column 0 even if that is left out. Skipping in whole steps gives a
        // column the same place whichever part is painted. Columns that fill up the last pack are
        // clamped into the bounds like the rest.
        Int64 way = fixed(fromX - 0.5) + leftOut * step;
        for (Columns& columns : _columns) {
            for (int i = 0; i < PACK; ++i, way += step) {
                const Between place = between(way, bounds.x, bounds.right());
                columns.first[i] = place.first;
                columns.second[i] = place.second;
                columns.weight[2 * i] = columns.weight[2 * i + 1] = place.weight;
            }
        }
    }

    /// Valid until the next call.
    std::span<Pixel> rowAt(double y) {
        const Between place = between(fixed(y - 0.5), _bounds.y, _bounds.bottom());
        // The two rows are the same or neighbours, one even and one odd, so the second call does
        // not overwrite what the first returned.
        const Pack *upper = stretched(place.first), *lower = stretched(place.second);
        for (std::size_t i = 0; i < _columns.size(); ++i) {
            const Pack pixels = mixed(upper[i], lower[i], Channels{} + place.weight);
            std::memcpy(&_result[i * PACK], &pixels, sizeof pixels);
        }
        return _result;
    }

private:
    struct Between {
        int first, second;
        UInt16 weight;  // of the second
    };
    struct Columns {
        std::array<int, PACK> first, second;
        Channels weight;
    };
    struct Row {
        int y = -1;
        std::vector<Pack> pixels;
    };

    // With bounds from 0 to 10, a way of 3.25 gives 3, 4 and a weight of 64. One of 12.5 is held
    // at 9 with weight 0, and `second` then equals `first`, so nothing past the end is read.
    static Between between(Int64 way, Int64 begin, Int64 end) {
        way = std::clamp(way, begin << FRACTION_BITS, (end - 1) << FRACTION_BITS);
        const auto first = static_cast<int>(way >> FRACTION_BITS);
        const auto weight = static_cast<UInt16>(way >> (FRACTION_BITS - 8) & 0xff);
        return {first, first + (weight != 0), weight};
    }

    // In an enlarged picture several output rows fall between the same two texture rows, whose
    // columns are then mixed once for all of them. The exchange stores the new number while it
    // compares the old one, so the code after it must fill the row.
    const Pack* stretched(int y) {
        Row& row = _rows[y % 2];
        if (std::exchange(row.y, y) == y) return row.pixels.data();
        row.pixels.resize(_columns.size());
        const auto picked = [source = _bitmap.row(y)](const std::array<int, PACK>& x) {
            return Pack{source[x[0]], source[x[1]], source[x[2]], source[x[3]]};
        };
        std::ranges::transform(_columns, row.pixels.begin(), [&](const Columns& columns) {
            return mixed(picked(columns.first), picked(columns.second), columns.weight);
        });
        return row.pixels.data();
    }

    // Held by reference: the bitmap must outlive the stretcher and keep its pixels, as the kept
    // rows would not notice a change.
    const Bitmap& _bitmap;
    PixelRect _bounds;
    std::vector<Columns> _columns;
    std::array<Row, 2> _rows;  // the last even and the last odd one
    std::vector<Pixel> _result;
};

/// The first pixel from `low` to `high` whose centre lies at or after `edge`.
int firstPixel(double edge, int low, int high) {
    // Serves as start and as end of a range, so a centre on a common edge falls to one side: an
    // edge at 2.5 gives pixel 2, one at 2.6 gives 3. Clamping before the cast keeps far-off edges
    // from overflowing an int.
    return static_cast<int>(std::clamp<double>(std::ceil(edge - 0.5), low, high));
}

/// Always taken from the upper end, so that two triangles agree on their common edge to the last bit.
double crossing(Point upper, Point lower, double y) {
    return upper.x + (lower.x - upper.x) * (y - upper.y) / (lower.y - upper.y);
}

/// The shares that the second and the third corner of a triangle have in a place; nothing for a flat triangle.
std::optional<Transform> sharesIn(const std::array<Corner, 3>& corners) {
    const Point origin = corners[0].at, second = corners[1].at - origin, third = corners[2].at - origin;
    // The cross product is twice the triangle's area. The comparison is negated so that NaN counts
    // as flat too.
    if (!(std::abs(second.x * third.y - second.y * third.x) > 1e-6)) return {};
    return Transform{second.x, second.y, third.x, third.y, origin.x, origin.y}.inverted();
}

// The first corner gets the share that the other two leave. Channels of 0, 255 and 0 at shares of
// 0.5 and 0.25 give 127.5, rounded to 128. The clamp catches places that rounding has put just
// outside the triangle.
Pixel shadeAt(const std::array<Corner, 3>& corners, Point shares) {
    Pixel shade = 0;
    for (int shift = 0; shift < 32; shift += 8) {
        const auto channel = [&](int corner) { return static_cast<double>(corners[corner].shade >> shift & 0xff); };
        const double value = channel(0) * (1 - shares.x - shares.y) + channel(1) * shares.x + channel(2) * shares.y;
        shade |= static_cast<Pixel>(std::clamp(value + 0.5, 0.0, 255.0)) << shift;
    }
    return shade;
}

void shadeRow(std::span<Pixel> row, Pixel first, Pixel last) {
    // A shade changes linearly along a row, so its ends suffice: five pixels get the weights 0,
    // 64, 128, 192 and 256. The lower limit of 1 spares a single pixel the division by zero.
    const std::size_t steps = std::max<std::size_t>(row.size() - 1, 1);
    for (std::size_t i = 0; i < row.size(); ++i) row[i] = shaded(row[i], mixed(first, last, i * 256 / steps));
}

/// The side of a tile, in pixels.
constexpr int TILE = 32;

constexpr int tilesAlong(int pixels) {
    return (pixels + TILE - 1) / TILE;
}

/// A digest of what it was made of, in this order.
constexpr UInt64 digested(UInt64 digest, UInt64 word) {
    // The multiplication carries differences upwards only, so the upper half is folded back into
    // the lower.
    digest = (digest ^ word) * 0x9e3779b97f4a7c15;
    return digest ^ digest >> 32;
}

UInt64 digestOf(std::initializer_list<double> numbers) {
    UInt64 digest = 0;
    for (const double number : numbers) digest = digested(digest, std::bit_cast<UInt64>(number));
    return digest;
}

// Tells textures apart by their address. Pixels changed under the same address do not show here;
// note() looks for those itself.
UInt64 digestOf(const Brush& brush) {
    const PixelRect& bounds = brush.bounds;
    return digested(digestOf({1.0 * bounds.x, 1.0 * bounds.y, 1.0 * bounds.width, 1.0 * bounds.height}),
                    reinterpret_cast<std::uintptr_t>(brush.texture) + brush.gray);
}

/// Of the rectangles from `firstOfRow` on, those that go on one from the row above become part of it.
void joinRows(std::vector<PixelRect>& parts, std::size_t firstOfRow) {
    const auto above = std::span(parts).first(firstOfRow);
    const auto goesOn = [above](const PixelRect& part) {
        const auto upper = std::ranges::find_if(above, [&](const PixelRect& each) {
            return each.bottom() == part.y && each.x == part.x && each.width == part.width;
        });
        if (upper == above.end()) return false;
        upper->height += part.height;
        return true;
    };
    // Growing a rectangle is a side effect of the test, which remove_if() makes exactly once for
    // each part. The parts in `above` stay where they are meanwhile. {0, 0, 64, 32} and {0, 32,
    // 64, 32} become {0, 0, 64, 64}.
    parts.erase(std::remove_if(parts.begin() + firstOfRow, parts.end(), goesOn), parts.end());
}

/// The pixels that the corners lie around, within `clip`.
PixelRect areaOf(std::span<const Corner> corners, PixelRect clip) {
    // Needs at least one corner, which drawTriangles() ensures. Corners from 10.2 to 20.7 cover
    // the columns 10 to 20.
    const auto [left, right] = std::ranges::minmax(corners, {}, [](const Corner& corner) { return corner.at.x; });
    const auto [top, bottom] = std::ranges::minmax(corners, {}, [](const Corner& corner) { return corner.at.y; });
    const int x = firstPixel(left.at.x, clip.x, clip.right()), y = firstPixel(top.at.y, clip.y, clip.bottom());
    return {x, y, firstPixel(right.at.x, clip.x, clip.right()) - x, firstPixel(bottom.at.y, clip.y, clip.bottom()) - y};
}

}  // namespace

void SoftRenderer::begin(PixelRect output) {
    _strokes.clear();
    _corners.clear();
    _textures.clear();
    // Fresh tiles start out stale, so a new size has the whole output painted.
    if (_output.area() != output) {
        _output = Bitmap(output.width, output.height);
        _tiles.assign(static_cast<std::size_t>(tilesAlong(output.width)) * tilesAlong(output.height), {});
        _samples.resize(output.width);
    }
    // `shown` and `stale` are kept, for the next read() decides by them.
    for (Tile& tile : _tiles) tile.next = 0;
}

void SoftRenderer::drawBox(const Brush& brush, PixelRect target, const Rect& source, Pixel shade) {
    note({.brush = brush, .area = target, .source = source, .shade = shade},
         digestOf({1.0 * target.x, 1.0 * target.y, 1.0 * target.width, 1.0 * target.height, source.x, source.y,
                   source.width, source.height, 1.0 * shade}));
}

void SoftRenderer::drawTriangles(const Brush& brush, std::span<const Corner> corners, PixelRect clip) {
    if (corners.empty()) return;
    UInt64 digest = 0;
    for (const auto& [at, source, shade] : corners) {
        digest = digested(digest, digestOf({at.x, at.y, source.x, source.y, 1.0 * shade}));
    }
    // The stroke takes the present number of corners as its start, so it has to be noted before
    // they are added.
    note({.brush = brush, .area = areaOf(corners, clip), .firstCorner = _corners.size(), .corners = corners.size()},
         digest);
    _corners.insert(_corners.end(), corners.begin(), corners.end());
}

void SoftRenderer::note(const Stroke& stroke, UInt64 digest) {
    const PixelRect& area = stroke.area;
    if (area.empty()) return;
    Texture* const texture = stroke.brush.texture;
    // Strokes hold bare pointers, so a reference is kept until read() has painted them. A texture
    // may be listed twice, which does no harm.
    if (texture && (_textures.empty() || _textures.back().get() != texture)) {
        _textures.push_back(texture->shared_from_this());
    }
    digest = digested(digest, digestOf(stroke.brush));
    const bool stale = texture && !texture->_changed.intersected(stroke.brush.bounds).empty();
    for (int y = area.y / TILE; y < tilesAlong(area.bottom()); ++y) {
        for (int x = area.x / TILE; x < tilesAlong(area.right()); ++x) {
            // The index is not checked, so the area has to lie within the output.
            Tile& tile = _tiles[y * tilesAlong(_output.width) + x];
            tile.next = digested(tile.next, digest);
            tile.stale = tile.stale || stale;
        }
    }
    _strokes.push_back(stroke);
}

const Bitmap& SoftRenderer::read() {
    _painted = takeChanges();
    for (const PixelRect& part : _painted) paint(part);
    // note() has already turned these marks into stale tiles. The textures are let go after
    // painting, which still follows the strokes' pointers.
    for (const auto& texture : _textures) texture->_changed = {};
    _strokes.clear();
    _textures.clear();
    return _output;
}

std::vector<PixelRect> SoftRenderer::takeChanges() {
    std::vector<PixelRect> parts;
    auto tile = _tiles.begin();
    for (int y = 0; y < _output.height; y += TILE) {
        const std::size_t firstOfRow = parts.size();
        for (int x = 0; x < _output.width; x += TILE, ++tile) {
            // Has to be asked before the tile is overwritten. `next` keeps its value, so another
            // read() without new strokes finds nothing to paint.
            const bool changed = tile->stale || tile->shown != tile->next;
            *tile = {.shown = tile->next, .next = tile->next, .stale = false};
            if (!changed) continue;
            const bool goesOn = parts.size() > firstOfRow && parts.back().right() == x;
            goesOn ? void(parts.back().width += TILE) : parts.push_back({x, y, TILE, TILE});
        }
        joinRows(parts, firstOfRow);
    }
    // Tiles at the right and lower edges may stick out: an output 100 wide has 4 of them, up to
    // 128.
    for (PixelRect& part : parts) part = part.intersected(_output.area());
    return parts;
}

void SoftRenderer::paint(PixelRect part) {
    // Strokes are blended, so what an earlier frame left here must go first.
    for (int y = part.y; y < part.bottom(); ++y) std::fill_n(_output.row(y) + part.x, part.width, pixelOf(BLACK));
    for (const Stroke& stroke : _strokes) {
        const PixelRect clip = stroke.area.intersected(part);
        if (clip.empty()) continue;
        // A box has no corners, so the loop below does nothing for it.
        if (stroke.corners == 0) paintBox(stroke, clip);
        const auto corners = std::span(_corners).subspan(stroke.firstCorner, stroke.corners);
        for (std::size_t i = 0; i + 2 < corners.size(); i += 3) {
            paintTriangle(stroke, {corners[i], corners[i + 1], corners[i + 2]}, clip);
        }
    }
}

void SoftRenderer::paintBox(const Stroke& stroke, PixelRect clip) {
    const auto& [brush, target, source, shade, firstCorner, corners] = stroke;
    const int leftOut = clip.x - target.x;
    const auto paintRows = [&](auto rowOf) {
        for (int y = clip.y; y < clip.bottom(); ++y) {
            blendRow(_output.row(y) + clip.x, rowOf(y - target.y), clip.width, shade);
        }
    };
    // Without a texture the row is PLAIN throughout and the shade becomes the colour. One row
    // serves all `y`, as nothing else is sampled in between.
    if (!brush.texture) return paintRows([plain = sample(brush, {}, {}, clip.width)](int) { return plain.data(); });

    const Bitmap& bitmap = brush.texture->bitmap();
    const int left = static_cast<int>(source.x), top = static_cast<int>(source.y);
    // Rows that need no stretching go straight from the bitmap into blendRow(). Gray needs a row
    // that can be written to, so it takes the longer way.
    const bool pixelForPixel = source == Rect{1.0 * left, 1.0 * top, 1.0 * target.width, 1.0 * target.height};
    if (pixelForPixel && !brush.gray) return paintRows([&](int y) { return bitmap.row(top + y) + left + leftOut; });

    // Texture pixels for each output pixel, read at its centre: 16 pixels stretched to 32 give a
    // step of 0.5 and a first place of 0.25.
    const Point step{source.width / target.width, source.height / target.height};
    Stretcher stretcher(bitmap, brush.bounds, source.x + step.x / 2, step.x, leftOut, clip.width);
    paintRows([&](int y) {
        const auto row = stretcher.rowAt(source.y + step.y * (y + 0.5));
        // Works on the result, which rowAt() writes anew each time; the stretcher's kept rows stay
        // coloured.
        if (brush.gray) std::ranges::transform(row, row.begin(), grayOf);
        return row.data();
    });
}

/// Rows are sampled in their whole length, as `clip` has no say in where their colours are rounded.
void SoftRenderer::paintTriangle(const Stroke& stroke, std::array<Corner, 3> corners, PixelRect clip) {
    std::ranges::sort(corners, {}, [](const Corner& corner) { return corner.at.y; });
    const auto shares = sharesIn(corners);
    if (!shares) return;
    const auto& [top, middle, bottom] = corners;
    const Point second = middle.source - top.source, third = bottom.source - top.source;
    // Leads from a place in the output to shares, and from these to the texture. Its `a` and `b`
    // are the step for one pixel to the right.
    const Transform toSource = Transform{second.x, second.y, third.x, third.y, top.source.x, top.source.y} * *shares;
    const bool even = top.shade == middle.shade && top.shade == bottom.shade;

    // The rows walked have their centres from the top corner to just before the bottom one, so
    // crossing() does not divide by zero below, even if two corners are level.
    const int end = firstPixel(bottom.at.y, clip.y, clip.bottom());
    for (int y = firstPixel(top.at.y, clip.y, clip.bottom()); y < end; ++y) {
        const double level = y + 0.5;
        const double one = crossing(top.at, bottom.at, level);
        const double other =
            level < middle.at.y ? crossing(top.at, middle.at, level) : crossing(middle.at, bottom.at, level);
        const int left = firstPixel(std::min(one, other), stroke.area.x, stroke.area.right());
        const int right = firstPixel(std::max(one, other), stroke.area.x, stroke.area.right());
        // Sampling starts at `left`, but just the part within `clip` is blended, hence the offset
        // into the row below.
        const int from = std::max(left, clip.x), to = std::min(right, clip.right());
        if (from >= to) continue;
        const Point first{left + 0.5, level}, last{right - 0.5, level};
        const auto row = sample(stroke.brush, toSource(first), {toSource.a, toSource.b}, right - left);
        if (!even) shadeRow(row, shadeAt(corners, (*shares)(first)), shadeAt(corners, (*shares)(last)));
        blendRow(_output.row(y) + from, row.data() + (from - left), to - from, even ? top.shade : PLAIN);
    }
}

std::span<Pixel> SoftRenderer::sample(const Brush& brush, Point from, Point step, int count) {
    // `count` must not exceed the output's width, to which begin() sized the buffer.
    const std::span<Pixel> row(_samples.data(), count);
    if (!brush.texture) {
        std::ranges::fill(row, PLAIN);
        return row;
    }
    smoothRow(row, brush.texture->bitmap(), brush.bounds, from, step);
    if (brush.gray) std::ranges::transform(row, row.begin(), grayOf);
    return row;
}

void eraseBy(Bitmap& target, const Rect& place, const Bitmap& picture, PixelRect source) {
    // Ends here for an empty place, before its width and height become divisors.
    if (!std::isfinite(place.right() + place.top()) || place.empty()) return;
    const int left = firstPixel(place.x, 0, target.width), end = firstPixel(place.top(), 0, target.height);
    const Point step{source.width / place.width, source.height / place.height};
    std::vector<Pixel> row(firstPixel(place.right(), 0, target.width) - left);
    for (int y = firstPixel(place.y, 0, target.height); y < end; ++y) {
        const Point from{source.x + (left + 0.5 - place.x) * step.x, source.y + (y + 0.5 - place.y) * step.y};
        smoothRow(row, picture, source, from, {step.x, 0});
        Pixel* pixels = target.row(y) + left;
        // Spreads 255 minus the eraser's alpha over all four channels: an alpha of 64 gives
        // 0xbfbfbfbf and turns 255 into 191. The eraser's colours do not matter.
        std::transform(row.begin(), row.end(), pixels, pixels,
                       [](Pixel eraser, Pixel pixel) { return shaded(pixel, (~eraser >> 24) * 0x01010101); });
    }
}

}  // namespace ovri
