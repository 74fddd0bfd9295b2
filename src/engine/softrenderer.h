#pragma once

#include <array>

#include "engine/renderer.h"

namespace ovri {

/// Draws in memory what a graphics card would draw. SDL's software renderer cannot stand in for one: it smooths no
/// triangle and cuts every corner to whole pixels, so that turned pictures fray and zoomed tiles shift.
/// Most frames differ from the last one in a few places only. So a frame is first noted down, and then painted in those
/// tiles of the output where the notes tell of something new.
class SoftRenderer : public Renderer {
public:
    void begin(PixelRect output) override;
    void drawBox(const Brush& brush, PixelRect target, const Rect& source, Pixel shade) override;
    void drawTriangles(const Brush& brush, std::span<const Corner> corners, PixelRect clip) override;
    const Bitmap& read() override;
    /// The parts of the output that the last read() has painted.
    const std::vector<PixelRect>& painted() const { return _painted; }

private:
    /// A box, or triangles.
    struct Stroke {
        Brush brush;
        PixelRect area;
        Rect source;
        Pixel shade = 0;
        std::size_t firstCorner = 0, corners = 0;
    };
    struct Tile {
        UInt64 shown = 0, next = 0;  // what all strokes on it come to, in their order
        bool stale = true;           // although the strokes may be the same
    };

    void note(const Stroke& stroke, UInt64 digest);
    /// The tiles that have changed, joined to rectangles.
    std::vector<PixelRect> takeChanges();
    void paint(PixelRect part);
    void paintBox(const Stroke& stroke, PixelRect clip);
    void paintTriangle(const Stroke& stroke, std::array<Corner, 3> corners, PixelRect clip);
    /// The brush along a straight way, valid until the next call.
    std::span<Pixel> sample(const Brush& brush, Point from, Point step, int count);

    Bitmap _output;
    std::vector<Tile> _tiles;
    std::vector<Stroke> _strokes;
    std::vector<Corner> _corners;
    std::vector<Ref<Texture>> _textures;  // of the strokes, whose nodes may let go of them before they are painted
    std::vector<PixelRect> _painted;
    std::vector<Pixel> _samples;
};

/// Takes away from `target`, within `place`, by the alpha of `source` stretched over it.
void eraseBy(Bitmap& target, const Rect& place, const Bitmap& picture, PixelRect source);

}  // namespace ovri
