#include "ovri/module/guideModule/view/introFire.h"

#include "engine/animation.h"
#include "ovri/util/Angles.h"
#include "ovri/world/effect/SeaWarFire.h"

namespace ovri {
namespace {

constexpr Int64 EXPLOSION = 2010, ROCKET = 2008, COPTER_GUN = 2006;
constexpr double SHOT_INTERVAL = 0.3;

FireObj getMissileBullet(Point target, Point control) {
    return {.fireAudio = ROCKET,
            .flash = {{.frames = "effect/car_penhuo_1", .rate = 1.0 / 15, .scale = 0.5}},
            .shell = {{.picture = {.name = "fight/bullet/fly_bullet.png", .scale = 0.6},
                       .time = 0.8,
                       .targetPt = target,
                       .bezierSide = control,
                       .tail = {.name = "#seaWar/smoke_tail_2.png", .scale = 2},
                       .remainTime = 0.5}},
            .burst = {{.frames = "effect/car_atk_hurt", .at = target, .anchor = {0.5, 0.35}, .audio = EXPLOSION}}};
}

FireObj getPlaneBullet() {
    return {.fireAudio = COPTER_GUN,
            .gunfire = {{.frames = "effect/fly_bullet", .rotation = 80, .anchor = BOTTOM_CENTER, .loop = false}}};
}

void shoot(Node& root, Point from, const FireObj& shot) {
    put<SeaWarFire>(root, {.fireObj = std::make_shared<FireObj>(shot), .x = from.x, .y = from.y})->fire();
}

}  // namespace

void putSmoke(Node& root, Point at) {
    const auto smoke = put<Picture>(root, {.scale = 1.5, .x = at.x, .y = at.y, .anchor = BOTTOM_CENTER, .z = 1000});
    playFrames(smoke, "effect/atk_comm_dead_yan", {.loop = true});
}

void fireGroup(Node& root, Point from, const Volley& volley) {
    Timeline script(root);
    double time = 0;
    for (const Point target : volley.targets) {
        const FireObj missile = getMissileBullet(target - volley.shift, volley.control);
        script.at(time += SHOT_INTERVAL, [=, &root] { shoot(root, from + volley.shift, missile); });
    }
}

void strafe(Node& root, Point from) {
    const auto burst = [=, &root] { shoot(root, from, getPlaneBullet()); };
    Timeline(root).at(SHOT_INTERVAL, burst).at(2 * SHOT_INTERVAL, burst);
}

void putSteam(Node& root, Point at) {
    constexpr int PUFFS = 48;
    constexpr double GOLDEN_ANGLE = 137.5;
    for (int number = 0; number < PUFFS; ++number) {
        const Point way = getPointByDistanceAndAngle({}, number * GOLDEN_ANGLE, 40 + number * 37 % 90);
        const auto puff = put<Picture>(root, {.file = "#seaWar/smoke_tail.png", .scale = 3, .x = at.x, .y = at.y});
        puff->setOpacity(0);
        const Action roll =
            together({moveBy(1.6, {way.x, way.y / 2 + 12}), scaleTo(1.6, 9), sequence({wait(0.5), fadeOut(1.1)})});
        puff->run(sequence({wait(number * 0.03), fadeTo(0, OPAQUE), roll, leave()}));
    }
}

void sink(Node& fleet) {
    for (const auto& ship : fleet.children()) {
        ship->setColour(rgb(0x5a4a40));
        ship->run(sequence({wait(0.8), together({fadeOut(1.6), moveBy(1.6, {0, -14})})}));
    }
}

}  // namespace ovri
