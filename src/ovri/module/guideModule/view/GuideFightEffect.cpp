/*
 * Builds a small attack out of pictures: setData takes the side's row of ATTACKS, places three
 * units with a marker above each, and lets them fade in, advance and open fire one after another.
 * A new call first clears what the last one made, so the side can be changed on the same node.
 */
#include "ovri/module/guideModule/view/GuideFightEffect.h"

#include "engine/animation.h"
#include "engine/format.h"
#include "ovri/manager/AudioManager.h"

namespace ovri {
namespace {

/// How the units are drawn, and where their fire leaves the barrels in these pictures.
struct Facing {
    int picture;
    double fireRotation;
    Point squad, tank;
};
constexpr Facing DOWN{1, -117, {5, 50}, {29, 87}}, UP{2, 63, {81, 86}, {97, 110}};

/// Places count from the middle of the side.
struct Attack {
    Facing facing;
    int scaleX;
    Point middle;
    std::array<Point, 3> places;
    Point approach;
};
// The rows stand in the order of Side, which counts from 1. Both lower sides use UP and both upper
// ones DOWN; scaleX mirrors the picture to tell left from right.
constexpr Attack ATTACKS[] = {
    {UP, -1, {200, -100}, {{{-84, -48}, {0, 0}, {84, 48}}}, {100, -50}},
    {UP, 1, {-200, -100}, {{{-84, 48}, {0, 0}, {84, -48}}}, {-100, -50}},
    {DOWN, -1, {-200, 100}, {{{84, 48}, {0, 0}, {-84, -48}}}, {-100, 50}},
    {DOWN, 1, {200, 100}, {{{100, -50}, {16, -2}, {-68, 46}}}, {100, 50}},
};

constexpr Int64 SQUAD_FIRE = 2004, TANK_FIRE = 2002;
constexpr double MARKER_HEIGHT = 70;

void openFire(Picture& unit, const Facing& facing, bool isSquad) {
    // The fire is a child of the unit and is mirrored with it, so one muzzle point for each
    // picture serves both directions.
    const Point muzzle = isSquad ? facing.squad : facing.tank;
    const auto fire =
        put<Picture>(unit, {.scale = isSquad ? 0.2 : 0.5, .x = muzzle.x, .y = muzzle.y, .anchor = BOTTOM_CENTER});
    fire->setRotation(facing.fireRotation);
    playFrames(fire, isSquad ? "effect/soldier_bullet" : "effect/atk_tube_tail", {.loop = true});
    playAudio(isSquad ? SQUAD_FIRE : TANK_FIRE);
}

/// Appears after the delay, and goes `way`.
Action arrive(double delay, Point way) {
    return sequence({wait(delay), fadeIn(0.5), moveBy(1, way)});
}

}  // namespace

void GuideFightEffect::setData(Side side) {
    removeChildren();
    const Attack& attack = ATTACKS[static_cast<int>(side) - 1];
    for (int number = 0; const Point place : attack.places) {
        // The middle one of the three is the squad, the outer two are tanks.
        const bool isSquad = ++number == 2;
        // Set back by `approach`, which arrive() takes off again. The first unit from the lower
        // right starts at x 200 - 84 + 100 = 216, y -100 - 48 - 50 = -198, and halts at 116, -148.
        const Point start = attack.middle + place + attack.approach;
        const auto unit = put<Picture>(*this, {.x = start.x, .y = start.y});
        if (isSquad) {
            playFrames(unit, join("unit/12010001_run_", attack.facing.picture), {.interval = 0.0625, .loop = true});
        } else {
            unit->setPicture(join("map/moveWeapon/11030001_", attack.facing.picture, ".png"));
        }
        unit->setScale(attack.scaleX, 1);
        const auto marker = put<Picture>(*this, {.file = "image/guide/copter_arrow.png",
                                                 .scale = 0.5,
                                                 .x = start.x,
                                                 .y = start.y + MARKER_HEIGHT,
                                                 .z = 100});
        for (const auto& sprite : {unit, marker}) sprite->setOpacity(0);

        // The delays are 0.3, 0.6 and 0.9. With 1.5 seconds to appear and advance, fire opens at
        // 1.8, 2.1 and 2.4. The marker runs the same action, so it stays over its unit.
        const Action arrival = arrive(0.3 * number, -attack.approach);
        marker->run(arrival);
        unit->run(
            sequence({arrival, call([&unit = *unit, &attack, isSquad] { openFire(unit, attack.facing, isSquad); })}));
    }
}

}  // namespace ovri
