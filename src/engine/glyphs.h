#pragma once

#include <unordered_map>

#include "engine/font.h"
#include "engine/texture.h"

namespace ovri {

/// The pictures of all glyphs drawn lately, in one texture, so that a screen full of text is one batch. A glyph is
/// rasterised when it is first drawn. A full atlas starts afresh, which bounds its memory whatever players write.
class GlyphAtlas {
public:
    struct Glyph {
        PixelRect source;  // empty for one without ink
        int left = 0;      // of the pen
        int bottom = 0;    // above the baseline
    };

    /// Valid, like texture(), until the next call.
    const Glyph& find(const GlyphKey& key);
    Texture& texture() { return *_texture; }

private:
    struct Hash {
        std::size_t operator()(const GlyphKey& key) const;
    };

    /// A row of glyphs of about one height.
    struct Shelf {
        int y = 0;
        int height = 0;
        int used = 0;
    };

    Glyph store(GlyphImage image);
    std::optional<PixelRect> reserve(int width, int height);
    void startAfresh();

    std::unordered_map<GlyphKey, Glyph, Hash> _glyphs;
    std::vector<Shelf> _shelves;
    Ref<Texture> _texture;
    int _side = 0;
};

GlyphAtlas& glyphAtlas();

}  // namespace ovri
