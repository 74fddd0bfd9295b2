/*
 * Measures and draws the characters of one typeface through FreeType, with a hollow box for what
 * it lacks. Measuring and drawing both look a character up with indexOf(), which opens the font at
 * its first call, so the face must not be used before it. Advances of the basic plane are kept in
 * a table, while images are drawn anew at each call. The face keeps its size between calls, and
 * _size mirrors it.
 */
#include "engine/font.h"

#include <freetype/freetype.h>
#include <freetype/ftadvanc.h>
#include <freetype/ftglyph.h>
#include <freetype/ftstroke.h>

#include <algorithm>
#include <cmath>

#include "engine/files.h"
#include "engine/format.h"
#include "engine/log.h"

namespace ovri {
namespace {

constexpr std::string_view FONT_FILE = "fonts/arial.ttf";
constexpr std::size_t BASIC_PLANE = 0x10000;
// A step is 16 of these units: a key size of 50 becomes 800, which is 12.5 pixels.
constexpr int UNITS_PER_STEP = 64 / GlyphKey::STEPS;  // FreeType counts in 64ths of a pixel

// The box of a missing glyph, in fractions of the font size.
constexpr double BOX_ADVANCE = 0.75, BOX_MARGIN = 0.1, BOX_HEIGHT = 0.72, BOX_STROKE = 0.06;
constexpr double BLANK_ADVANCE = 0.26;

bool widthless(char32_t code) {
    const bool control = (code < 0x20 && code != '\t') || (code >= 0x7f && code < 0xa0);
    const bool direction = (code >= 0x200b && code <= 0x200f) || (code >= 0x2028 && code <= 0x202e);
    const bool variation = code >= 0xfe00 && code <= 0xfe0f;
    return control || direction || variation || code == 0xfeff;
}

// At size 96, which is 24 pixels, a box without outline is 13 wide and 17 high with a stroke of 1,
// its left side 2 from the pen.
GlyphImage boxImage(const GlyphKey& key) {
    const auto pixels = [&](double fraction) {
        return std::max(1, static_cast<int>(std::lround(fraction * key.size / GlyphKey::STEPS)));
    };
    const int grown = (key.outline + GlyphKey::STEPS - 1) / GlyphKey::STEPS;
    const int stroke = pixels(BOX_STROKE) + 2 * grown;
    GlyphImage box{.left = pixels(BOX_MARGIN) - grown,
                   .top = pixels(BOX_HEIGHT) + grown,
                   .width = pixels(BOX_ADVANCE - 2 * BOX_MARGIN) + 2 * grown,
                   .height = pixels(BOX_HEIGHT) + 2 * grown};
    for (int y = 0; y < box.height; ++y) {
        for (int x = 0; x < box.width; ++x) {
            const int fromEdge = std::min({x, y, box.width - 1 - x, box.height - 1 - y});
            box.coverage.push_back(fromEdge < stroke ? 255 : 0);
        }
    }
    return box;
}

void grow(FT_Library library, FT_Glyph& glyph, int steps) {
    FT_Stroker stroker = nullptr;
    if (FT_Stroker_New(library, &stroker) != 0) return;
    FT_Stroker_Set(stroker, steps * UNITS_PER_STEP, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    // The outer border alone gives a filled, larger shape instead of a ring. On success the old
    // glyph is freed and the caller's handle, passed by reference, points to the new one.
    FT_Glyph_StrokeBorder(&glyph, stroker, /*inside=*/false, /*destroy=*/true);
    FT_Stroker_Done(stroker);
}

/// A damaged font may open and still fail at its letters.
bool canWrite(FT_FaceRec& face) {
    constexpr char32_t COMMON_LETTER = U'的';
    return FT_IS_SCALABLE(&face) && FT_Get_Char_Index(&face, COMMON_LETTER) != 0 &&
           FT_Load_Char(&face, COMMON_LETTER, FT_LOAD_NO_SCALE) == 0;
}

GlyphImage imageOf(const FT_BitmapGlyphRec& glyph) {
    const FT_Bitmap& bitmap = glyph.bitmap;
    GlyphImage image{glyph.left, glyph.top, static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows)};
    for (int y = 0; y < image.height; ++y) {
        // Rows may be padded, so the step between them is the pitch and not the width.
        const UInt8* row = bitmap.buffer + y * bitmap.pitch;
        image.coverage.insert(image.coverage.end(), row, row + image.width);
    }
    return image;
}

}  // namespace

bool inkless(char32_t code) {
    return code == ' ' || code == '\t' || code == 0xa0 || code == 0x3000 || widthless(code);
}

void Font::Close::operator()(FT_LibraryRec_* library) const {
    FT_Done_FreeType(library);
}

void Font::open() {
    // Set before the attempt, so a failure is not retried at every character.
    _opened = true;
    FT_Library library = nullptr;
    if (FT_Init_FreeType(&library) == 0) _library.reset(library);
    const auto found = files().resolveAll(FONT_FILE);
    if (found.empty()) logLine(join("missing font: ", FONT_FILE));
    for (const String& file : found) {
        if (FT_New_Face(library, file.c_str(), 0, &_face) == 0 && canWrite(*_face)) return;
        logLine("cannot write with the font " + file);
    }
    // The last face may have opened and then failed canWrite(); without this, indexOf() would go
    // on using it.
    _face = nullptr;
}

unsigned Font::indexOf(char32_t code) {
    if (!_opened) open();
    return _face ? FT_Get_Char_Index(_face, code) : 0;
}

double Font::measure(char32_t code) {
    if (widthless(code)) return 0;
    const unsigned index = indexOf(code);
    FT_Fixed units = 0;
    // An index of 0 also covers the case without a face, so it must be tested before _face is
    // used.
    if (index == 0 || FT_Get_Advance(_face, index, FT_LOAD_NO_SCALE, &units) != 0) {
        return inkless(code) ? BLANK_ADVANCE : BOX_ADVANCE;
    }
    // Font units become a fraction: 1024 units in an em of 2048 give 0.5.
    return static_cast<double>(units) / _face->units_per_EM;
}

double Font::advance(char32_t code) {
    if (code >= BASIC_PLANE) return measure(code);
    // -1 marks an entry as unmeasured because 0 is a real advance, that of widthless characters.
    if (_advances.empty()) _advances.assign(BASIC_PLANE, -1);
    if (_advances[code] < 0) _advances[code] = static_cast<float>(measure(code));
    return _advances[code];
}

GlyphImage Font::rasterise(const GlyphKey& key) {
    const unsigned index = indexOf(key.code);
    if (index == 0) return boxImage(key);
    if (key.size != _size && FT_Set_Char_Size(_face, 0, key.size * UNITS_PER_STEP, 0, 0) != 0) return {};
    _size = key.size;

    // Light hinting fits only the heights to the pixels, so a text is as wide on every screen.
    FT_Glyph glyph = nullptr;
    if (FT_Load_Glyph(_face, index, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0) return boxImage(key);
    if (FT_Get_Glyph(_face->glyph, &glyph) != 0) return {};
    if (key.outline > 0) grow(_library.get(), glyph, key.outline);
    FT_Vector shift{key.shift * UNITS_PER_STEP, 0};
    // Success replaces the outline by a bitmap and failure leaves it, so the cast holds only when
    // drawn, and FT_Done_Glyph() frees whichever is there.
    const bool drawn = FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, &shift, /*destroy=*/true) == 0;
    GlyphImage image = drawn ? imageOf(*reinterpret_cast<FT_BitmapGlyph>(glyph)) : GlyphImage{};
    FT_Done_Glyph(glyph);
    return image;
}

}  // namespace ovri
