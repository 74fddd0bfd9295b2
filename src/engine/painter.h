#pragma once

#include <span>

#include "engine/geometry.h"

namespace ovri {

class Texture;

enum class Blend { Normal, Add };

/// A rectangle of a texture's pixels, from its upper left corner.
struct PixelRect {
    int x = 0, y = 0, width = 0, height = 0;
};

/// What a texture is multiplied with, and how it meets what lies below.
struct Ink {
    Colour colour;
    double opacity = OPAQUE;
    Blend blend = Blend::Normal;
};

struct Vertex {
    Point at;  // in the world
    Colour colour;
    double opacity = OPAQUE;
    Point source;  // in pixels of the texture, if there is one
};

/// Draws one frame. Nodes call it from paint(); only the engine's own nodes need to.
class Painter {
public:
    /// Output pixels for each design unit.
    double pixelScale() const;

    /// Draws `source` so that it fills `target`, a rectangle that `toWorld` takes into the world.
    void drawTexture(Texture& texture, PixelRect source, const Rect& target, const Transform& toWorld, const Ink& ink);
    void fill(const Rect& target, const Transform& toWorld, const Ink& ink);
    /// Three vertices for each triangle.
    void drawTriangles(Texture* texture, std::span<const Vertex> vertices, Blend blend);

    /// Clips are world rectangles, and they nest.
    void pushClip(const Rect& clip);
    void popClip();
};

}  // namespace ovri
