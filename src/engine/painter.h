#pragma once

#include <span>

#include "engine/bitmap.h"

namespace ovri {

struct Brush;
class Renderer;
class Texture;

enum class Blend { Normal, Add };

/// What is done to a picture's colours. Factors above 1 brighten.
struct Filter {
    bool gray = false;
    float r = 1, g = 1, b = 1;

    bool operator==(const Filter&) const = default;
};

/// What a texture is multiplied with, and how it meets what lies below.
struct Ink {
    Colour colour;
    double opacity = OPAQUE;
    Blend blend = Blend::Normal;
    Filter filter;
};

struct Vertex {
    Point at;  // in the world
    Colour colour;
    double opacity = OPAQUE;
    Point source;  // in pixels of the texture, if there is one
};

/// Draws one frame. Nodes call it from paint(); only the engine's own nodes need to.
/// What is drawn pixel for pixel lands on whole pixels; all else is smoothed, and neighbours meet without a seam.
class Painter {
public:
    /// `toPixels` takes the world into the output, of which only `view` is drawn on.
    Painter(Renderer& renderer, const Transform& toPixels, PixelRect view);

    /// Output pixels for each design unit.
    double pixelScale() const { return _toPixels.a; }
    /// The world takes this way into the pixels of the output, whose y points down.
    const Transform& toPixels() const { return _toPixels; }

    /// Draws `source` so that it fills `target`, a rectangle that `toWorld` takes into the world.
    void drawTexture(Texture& texture, PixelRect source, const Rect& target, const Transform& toWorld, const Ink& ink);
    /// An upright rectangle is never thinner than a pixel.
    void fill(const Rect& target, const Transform& toWorld, const Ink& ink);
    /// Three vertices for each triangle. Their colours and opacities stand in for those of the ink.
    void drawTriangles(Texture* texture, std::span<const Vertex> vertices, const Ink& ink = {});

    /// Whether any of the rectangle can be seen: it is on the screen and not clipped away.
    bool shows(const Rect& target, const Transform& toWorld) const;

    /// Clips are world rectangles, and they nest.
    void pushClip(const Rect& clip);
    void popClip();

private:
    void drawTurned(Texture* texture, PixelRect source, const Rect& target, const Transform& toWorld, const Ink& ink);
    void drawShaded(const Brush& brush, std::span<const Vertex> vertices, const Ink& ink);

    Renderer& _renderer;
    Transform _toPixels;
    PixelRect _clip;
    std::vector<PixelRect> _outerClips;
};

}  // namespace ovri
