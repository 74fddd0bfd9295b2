/*
 * Fills in the descriptions of flashes, shells and whole shots for the guns on the world map, and
 * keeps no state. The shells are built by one helper with the same picture, and differ in scale,
 * time, curve and smoke.
 */
#include "ovri/world/effect/guns.h"

namespace ovri::guns {
namespace {

FireObj::Shell shell(double scale, double time, std::variant<double, Point> bezierSide, String smoke) {
    return {.picture = {.name = "fight/bullet/fly_bullet.png", .scale = scale},
            .time = time,
            .bezierSide = bezierSide,
            .tail = {.name = std::move(smoke)}};
}

constexpr auto THIN_SMOKE = "#seaWar/smoke_tail_2.png", THICK_SMOKE = "#seaWar/smoke_tail.png";

}  // namespace

FireObj::Flash cannonFlash(double rotation, double scale) {
    constexpr double SLANT = 28;        // the guns' rotations count from a barrel that points to the upper right
    constexpr Point MUZZLE{0.5, 0.27};  // in the picture, which points up
    // A rotation of 10 becomes 38 here, and -80 becomes -52.
    return {.frames = "effect/atk_tube_yan_1", .scale = scale, .rotation = rotation + SLANT, .anchor = MUZZLE};
}

FireObj::Shell lightShell() {
    return shell(0.3, 0.2, 0.0, THIN_SMOKE);
}

FireObj::Shell navalShell(double time, double bend) {
    return shell(0.5, time, bend, THICK_SMOKE);
}

FireObj rifle(double rotation, Point anchor) {
    // Gunfire only: there is no shell, so nothing to aim.
    return {
        .gunfire = {{.frames = "effect/soldier_bullet", .scale = {0.2, 0.2}, .rotation = rotation, .anchor = anchor}}};
}

FireObj rocket(double flashRotation) {
    return {.flash = {{.frames = "effect/fly_penhuo", .rate = 1.0 / 30, .scale = 0.5, .rotation = flashRotation}},
            .shell = lightShell()};
}

FireObj missile(int scaleX) {
    // The side point is mirrored with scaleX: {30, 100} for 1 and {-30, 100} for -1.
    return {.flash = {{.frames = "effect/car_penhuo_1", .rate = 1.0 / 15, .scale = 0.5}},
            .shell = shell(0.6, 0.5, Point{30.0 * scaleX, 100}, THIN_SMOKE)};
}

}  // namespace ovri::guns
