#pragma once

#include <span>
#include <vector>

#include "render/material.h"

namespace ovri::art {

enum class Shape { BOX, CONE, BALL, PRISM, RING, BOWL, ROCK, CLUMP, FROND };

/// One solid of a model, known to the rays by its distance from any point.
struct Part {
    Shape shape;
    Vec3 size;
    float round = 0;             // radius of the edges; for a clump, how fine its bumps are
    float top = 1;               // upper size as a share of the lower; for a clump, how deep its bumps are
    Bounds bounds;               // in its own space
    std::vector<Point> outline;  // of a prism
    Material material;
    Frame frame;

    /// Distance from a point of its own space, or a little less. Never more: rays would step into the part.
    float distance(Vec3 at) const;

    struct Slope {
        Vec3 normal;
        float curve;  // above 0 on an edge
    };
    /// The lie of the surface, measured over `reach` units.
    Slope slope(Vec3 at, float reach) const;

    Bounds worldBounds() const;
};

/// Distance to a polygon, negative inside.
float distanceToOutline(std::span<const Point> outline, Point at);

}  // namespace ovri::art
