/*
 * Packs glyph images into one square texture and remembers where each went. find() draws a glyph
 * at its first request, and store() puts it on a shelf of its height. When there is no room left,
 * everything is dropped and a new texture begun, so places handed out earlier hold only until
 * then.
 */
#include "engine/glyphs.h"

#include <algorithm>
#include <bit>

namespace ovri {
namespace {

constexpr int FIRST_SIDE = 1024;
constexpr int LARGEST_SIDE = 2048;  // some 3000 Chinese characters on a phone
constexpr int SHELF_STEP = 4;
constexpr int MARGIN = 1;  // of clear pixels around each glyph, for the smooth edge of a stretched one

/// Blending without gamma makes light text on a dark ground look thin: half-covered pixels get a quarter more.
UInt8 strengthened(int coverage) {
    // The ends stay put, while 128 becomes 128 + 31 = 159.
    return static_cast<UInt8>(coverage + coverage * (255 - coverage) / (2 * 255));
}

}  // namespace

std::size_t GlyphAtlas::Hash::operator()(const GlyphKey& key) const {
    return std::bit_cast<UInt64>(key);
}

const GlyphAtlas::Glyph& GlyphAtlas::find(const GlyphKey& key) {
    if (const auto known = _glyphs.find(key); known != _glyphs.end()) return known->second;
    const Glyph glyph = store(font().rasterise(key));
    // The entry is made after store(), which may clear the map. Empty glyphs are entered too, so
    // they are not drawn again at the next request.
    return _glyphs[key] = glyph;
}

GlyphAtlas::Glyph GlyphAtlas::store(GlyphImage image) {
    const int width = image.width + 2 * MARGIN, height = image.height + 2 * MARGIN;
    // Half the first side at most, so the second reserve() always finds room in a fresh texture.
    if (image.coverage.empty() || std::max(width, height) > FIRST_SIDE / 2) return {};
    auto place = reserve(width, height);
    if (!place) {
        startAfresh();
        place = reserve(width, height);
    }
    std::ranges::transform(image.coverage, image.coverage.begin(), strengthened);
    _texture->update({place->x + MARGIN, place->y + MARGIN, image.width, image.height}, image.coverage);
    return {*place, image.left - MARGIN, image.top - image.height - MARGIN};
}

std::optional<PixelRect> GlyphAtlas::reserve(int width, int height) {
    // Rounding up lets near heights share a shelf: 21 becomes 24.
    const int shelfHeight = (height + SHELF_STEP - 1) / SHELF_STEP * SHELF_STEP;
    auto shelf = std::ranges::find_if(
        _shelves, [&](const Shelf& each) { return each.height == shelfHeight && each.used + width <= _side; });
    if (shelf == _shelves.end()) {
        const int y = _shelves.empty() ? 0 : _shelves.back().y + _shelves.back().height;
        if (y + shelfHeight > _side) return std::nullopt;
        shelf = _shelves.insert(shelf, {y, shelfHeight});
    }
    shelf->used += width;
    return PixelRect{shelf->used - width, shelf->y, width, height};
}

void GlyphAtlas::startAfresh() {
    // Once at LARGEST_SIDE the side stays there, and starting afresh only empties the atlas.
    _side = std::clamp(2 * _side, FIRST_SIDE, LARGEST_SIDE);
    _texture = std::make_shared<Texture>(_side, _side);
    _glyphs.clear();
    _shelves.clear();
}

}  // namespace ovri
