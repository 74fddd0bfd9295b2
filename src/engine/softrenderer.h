#pragma once

#include <array>

#include "engine/renderer.h"

namespace ovri {

/// Draws in memory what a graphics card would draw. SDL's software renderer cannot stand in for one: it smooths no
/// triangle and cuts every corner to whole pixels, so that turned pictures fray and zoomed tiles shift.
class SoftRenderer : public Renderer {
public:
    void begin(PixelRect output) override;
    void drawBox(const Brush& brush, PixelRect target, const Rect& source, Pixel shade) override;
    void drawTriangles(const Brush& brush, std::span<const Corner> corners, PixelRect clip) override;
    const Bitmap& read() override { return _output; }

private:
    void drawTriangle(const Brush& brush, std::array<Corner, 3> corners, PixelRect clip);
    /// The brush along a straight way, valid until the next call.
    std::span<Pixel> sample(const Brush& brush, Point from, Point step, int count);

    Bitmap _output;
    std::vector<Pixel> _samples;
};

/// Takes away from `target`, within `place`, by the alpha of `source` stretched over it.
void eraseBy(Bitmap& target, const Rect& place, const Bitmap& picture, PixelRect source);

}  // namespace ovri
