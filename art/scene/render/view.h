// How a scene is looked at: camera, light, ground and canvas.
#pragma once

#include "render/material.h"

namespace ovri::art {

/// One sun and the sky. By default the warm sun stands left and a little to the front.
struct Light {
    Vec3 sun = unit({-.55f, -.78f, .95f});  // towards it
    Vec3 sunColour = Vec3{1.0f, .87f, .66f} * 3.3f;
    Vec3 zenith = Vec3{.50f, .66f, 1.0f} * 1.15f;
    Vec3 horizon = Vec3{.95f, .86f, .72f} * .85f;
    Vec3 fromBelow = Vec3{.42f, .36f, .22f} * .9f;

    Vec3 sky(Vec3 way) const { return way.z > 0 ? mix(horizon, zenith, std::sqrt(way.z)) : fromBelow; }
};

/// Looks down without perspective. At 30 degrees and zoom 1 a unit of x or y is 1 pixel to the right and half a pixel
/// down or up, a unit of z 1.22 pixels up. Pixels count from the scene's origin, y upwards as in the game.
struct Camera {
    float elevation = 30;
    float zoom = 1;

    Vec3 way() const {
        const float flat = std::cos(elevation * DEGREE) / std::numbers::sqrt2_v<float>;
        return {-flat, flat, -std::sin(elevation * DEGREE)};
    }
    Point pixelOf(Vec3 at) const {
        const float rise = at.z * std::numbers::sqrt2_v<float> * std::cos(elevation * DEGREE);
        return {(at.x + at.y) * zoom, ((at.y - at.x) * std::sin(elevation * DEGREE) + rise) * zoom};
    }
    Vec3 groundAt(Point pixel) const {
        const float depth = pixel.y / std::sin(elevation * DEGREE);
        return Vec3{pixel.x - depth, pixel.x + depth, 0} * (.5f / zoom);
    }
};

/// Land and sea under the parts.
class Ground {
public:
    virtual ~Ground() = default;
    virtual float height(Point at) const = 0;  // 0 or less
    virtual Surface surface(Point at) const = 0;
};

struct Size {
    int width = 0, height = 0;
};

/// What a picture without ground shows under the model.
enum class Shadow { CAST, NONE };

/// Rays for each pixel: grid x grid from the eye, and from each point they hit so many to the sun and to the sky.
struct Quality {
    int grid = 4, suns = 1, skies = 2;
};

struct View {
    Size size;       // of the canvas; none: just large enough around `centre`
    Point centre;    // the pixel in the middle of the canvas
    float fill = 0;  // above 0: zoom and centre are chosen so that the model fills this share of the canvas
    Camera camera;
    Light light;
    Shadow shadow = Shadow::CAST;
    Quality quality;
    float fade = 0;  // above 0: the picture is an oval that fades out over this share of its radius
    const Ground* ground = nullptr;
};

}  // namespace ovri::art
