// What the pictures with a landscape of their own are made of.
#pragma once

#include "land/landscape.h"
#include "models/models.h"
#include "studio.h"

namespace ovri::art {

// The upward direction on the ground, one unit long: it lifts a wake just clear of the water it
// lies on.
constexpr Vec3 ABOVE{0, 0, 1};
constexpr float SEA_LEVEL = -9;

/// A model in a vista.
struct Actor {
    Model model;
    Vec3 position;
    Pose pose;
    float scale = 1;
};
using Cast = std::vector<Actor>;

/// What is put on water swims, with a wake.
inline void addActor(Cast& cast, Actor actor, bool onWater) {
    // Only an actor at height 0 swims. One with a height of its own, such as an aircraft at 60 or
    // a ship already at -9, stays where it was put and gets no wake.
    const bool swims = onWater && actor.position.z == 0;
    if (swims) actor.position.z = SEA_LEVEL;
    cast.push_back(actor);
    // The actor has been lowered by now, so the wake lands at -9 + 1 = -8.
    if (swims) cast.push_back({wake, actor.position + ABOVE, {.turn = actor.pose.turn}, actor.scale});
}

inline const Light EVENING{.sun = unit({-.62f, -.78f, .6f}),
                           .sunColour = Vec3{1, .72f, .44f} * 4.2f,
                           .zenith = Vec3{.46f, .56f, .95f} * 1.1f,
                           .horizon = Vec3{1, .66f, .48f} * .8f};
inline const Light DUSK{.sun = unit({-.8f, -.62f, .4f}),
                        .sunColour = Vec3{1, .48f, .24f} * 3.4f,
                        .zenith = Vec3{.4f, .42f, .72f} * .9f,
                        .horizon = Vec3{1, .5f, .34f} * .6f,
                        .fromBelow = Vec3{.9f, .3f, .08f} * .6f};
constexpr Quality SMOKY{.grid = 5, .suns = 1, .skies = 1};

inline Scene staged(const Landscape& land, const Cast& cast, const View& view) {
    Kit kit;
    for (const Actor& actor : cast) kit.place(actor.model, actor.position, actor.pose, actor.scale);
    land.furnish(kit, view);
    return Scene(kit.takeParts());
}

inline void shootVista(const Studio& studio, const std::string& name, Plan plan, const Cast& cast, View view) {
    // This must come before the landscape takes over the plan. An actor of scale .8 asks for 40 by
    // 40 in place of 50 by 50; fires and aircraft above the ground clear nothing.
    for (const Actor& actor : cast)
        if (actor.position.z == 0)
            plan.clearings.push_back(Area::around(actor.position, 50 * actor.scale, 50 * actor.scale));
    const Landscape land(std::move(plan));
    // The view only points at the landscape, which therefore has to live until the picture is
    // delivered.
    view.ground = &land;
    studio.shoot(name, staged(land, cast, view), view);
}

// The rounding equals half the side, so the square becomes a circle: crater(0, 6, 22) spans -22 to
// 22 across and -16 to 28 along.
inline Area crater(float x, float y, float radius) {
    return {x - radius, y - radius, x + radius, y + radius, radius};
}

}  // namespace ovri::art
