#pragma once

#include <vector>

#include "engine/types.h"

struct FT_LibraryRec_;
struct FT_FaceRec_;

namespace ovri {

/// One way to draw one character. Lengths are quarters of an output pixel.
struct GlyphKey {
    static constexpr int STEPS = 4;  // in a pixel

    char32_t code = 0;
    UInt16 size = 0;
    UInt8 outline = 0;  // how far the shape is grown on all sides
    UInt8 shift = 0;    // to the right, below one pixel

    bool operator==(const GlyphKey&) const = default;
};

/// How much of each pixel a glyph covers.
struct GlyphImage {
    int left = 0;  // of the pen
    int top = 0;   // above the baseline
    int width = 0;
    int height = 0;
    std::vector<UInt8> coverage;  // row by row, from the top
};

/// The one typeface, opened at its first use. What it lacks is a box; if the file is damaged, everything is.
class Font {
public:
    /// How far a character moves the pen, as a fraction of the font size.
    double advance(char32_t code);
    GlyphImage rasterise(const GlyphKey& key);

private:
    struct Close {
        void operator()(FT_LibraryRec_* library) const;
    };

    void open();
    /// 0 for a character that the font lacks.
    unsigned indexOf(char32_t code);
    double measure(char32_t code);

    std::unique_ptr<FT_LibraryRec_, Close> _library;
    FT_FaceRec_* _face = nullptr;  // belongs to the library
    bool _opened = false;
    int _size = 0;                 // that the face is set to
    std::vector<float> _advances;  // of the basic plane; below 0 until measured
};

Font& font();

/// Whether a character leaves no ink: blanks, control characters, joiners.
bool inkless(char32_t code);

}  // namespace ovri
