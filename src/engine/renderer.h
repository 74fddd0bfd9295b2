#pragma once

#include <span>

#include "engine/bitmap.h"

namespace ovri {

class Texture;

/// What a shape is filled with.
struct Brush {
    Texture* texture = nullptr;  // plain white without one
    PixelRect bounds;            // the part of it that smoothing may read
    bool gray = false;
};

struct Corner {
    Point at;      // in pixels of the output
    Point source;  // in pixels of the texture
    Pixel shade;
};

/// Puts the Painter's shapes on an output, in pixels from its upper left. A pixel belongs to the shape that holds its
/// centre. Each channel of the brush is multiplied by that of a shade, then laid over what is there.
class Renderer {
public:
    virtual ~Renderer() = default;

    /// Starts a black frame of that area.
    virtual void begin(PixelRect output) = 0;
    /// `target` lies within the output. A negative side of `source` mirrors.
    virtual void drawBox(const Brush& brush, PixelRect target, const Rect& source, Pixel shade) = 0;
    virtual void drawTriangles(const Brush& brush, std::span<const Corner> corners, PixelRect clip) = 0;
    /// What has been drawn since begin().
    virtual const Bitmap& read() = 0;
};

}  // namespace ovri
