#include "ovri/module/guideModule/view/GuideFightEffect.h"

#include "engine/animation.h"
#include "engine/format.h"
#include "ovri/manager/AudioManager.h"

namespace ovri {
namespace {

struct Muzzle {
    Point squad, tank;
};

/// Places count from the middle of the side.
struct Attack {
    int facing;  // of the pictures
    int scaleX;
    Point middle;
    std::array<Point, 3> places;
    Point approach;
    double fireRotation;
    Muzzle muzzle;
};

constexpr Muzzle FROM_BELOW{{30, 65}, {30, 70}}, FROM_ABOVE{{70, 20}, {125, 27}};
constexpr Attack ATTACKS[] = {
    {2, 1, {200, -100}, {{{-84, -48}, {0, 0}, {84, 48}}}, {100, -50}, -60, FROM_BELOW},
    {2, -1, {-200, -100}, {{{-84, 48}, {0, 0}, {84, -48}}}, {-100, -50}, -60, FROM_BELOW},
    {1, 1, {-200, 100}, {{{84, 48}, {0, 0}, {-84, -48}}}, {-100, 50}, 120, FROM_ABOVE},
    {1, -1, {200, 100}, {{{100, -50}, {16, -2}, {-68, 46}}}, {100, 50}, 120, FROM_ABOVE},
};

constexpr Int64 SQUAD_FIRE = 2004, TANK_FIRE = 2002;
constexpr double MARKER_HEIGHT = 70;

void openFire(Picture& unit, const Attack& attack, bool isSquad) {
    const Point muzzle = isSquad ? attack.muzzle.squad : attack.muzzle.tank;
    const auto fire = put<Picture>(unit, {.x = muzzle.x, .y = muzzle.y, .anchor = BOTTOM_CENTER});
    fire->setRotation(attack.fireRotation);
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
        const bool isSquad = ++number == 2;
        const Point start = attack.middle + place + attack.approach;
        const auto unit = put<Picture>(*this, {.x = start.x, .y = start.y});
        if (isSquad) {
            playFrames(unit, join("unit/12010001_run_", attack.facing), {.interval = 0.0625, .loop = true});
        } else {
            unit->setPicture(join("map/moveWeapon/11030001_", attack.facing, ".png"));
        }
        unit->setScale(attack.scaleX, 1);
        const auto marker = put<Picture>(*this, {.file = "image/guide/copter_arrow.png",
                                                 .scale = 0.5,
                                                 .x = start.x,
                                                 .y = start.y + MARKER_HEIGHT,
                                                 .z = 100});
        for (const auto& sprite : {unit, marker}) sprite->setOpacity(0);

        const Action arrival = arrive(0.3 * number, -attack.approach);
        marker->run(arrival);
        unit->run(sequence({arrival, call([&unit = *unit, &attack, isSquad] { openFire(unit, attack, isSquad); })}));
    }
}

}  // namespace ovri
