// What the units' pictures have in common, at home and in battle.
#pragma once

#include "render/view.h"

namespace ovri::art {

// Turns of a model, by where it faces on the screen.
constexpr float LOWER_RIGHT = 0, UPPER_RIGHT = 90, UPPER_LEFT = 180, LOWER_LEFT = -90;

constexpr float VEHICLE_ZOOM = 1.15f, FIGURE_ZOOM = 1.6f;
constexpr Point FIGURE_CENTRE{0, 18};
constexpr int STEP_FRAMES = 8;

/// The turn of a model that heads so many degrees above the screen's right.
inline float turnTowards(float heading) {
    const Vec3 way = Camera().groundAt({std::cos(heading * DEGREE), std::sin(heading * DEGREE)});
    return std::atan2(way.y, way.x) / DEGREE;
}

/// Lit nearly from the front, because the client mirrors units.
inline View unitView(float zoom, Point centre, Shadow shadow = Shadow::CAST) {
    return {.centre = centre, .camera = {.zoom = zoom}, .light = {.sun = unit({.34f, -.70f, 1})}, .shadow = shadow};
}

struct Weapon {
    int kind, grade;

    /// Two grades make a tier; the last tier has three.
    int id() const {
        const int tier = std::min(grade / 2, 4);
        return 10'000'000 + kind * 1'000'000 + (tier + 1) * 10'000 + grade - 2 * tier + 1;
    }
};

}  // namespace ovri::art
