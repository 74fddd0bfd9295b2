#include "ovri/module/fightModule/FightVehicle.h"

namespace ovri {
namespace {

constexpr std::string_view WHEEL_TIMER = "wheel";
constexpr double SLOW_INTERVAL = 0.1, ENEMY_INTERVAL = 0.2;

}  // namespace

void FightVehicle::enter(Point from, Point to) {
    FightObj::enter(from, to);
    dropMarks(_wheels.ownInterval);
}

void FightVehicle::onReachSlow() {
    dropMarks(SLOW_INTERVAL);
}

void FightVehicle::onReachPos() {
    cancel(WHEEL_TIMER);
}

void FightVehicle::dropMarks(double ownInterval) {
    cancel(WHEEL_TIMER);
    every(WHEEL_TIMER, isEnemy() ? ENEMY_INTERVAL : ownInterval, [this] { onWheel(); });
}

void FightVehicle::onWheel() {
    if (!inScene()) return;
    const FightSide side = getEnemyFlag();
    const auto [x, y] = look().params.wheel[isEnemy()];
    const Point at = position() + Point{x, y} + _wheels.shift[side];
    const auto mark = put<Picture>(
        *parent(), {.file = "fight/car_wheel.png", .scale = _wheels.scale[side], .x = at.x, .y = at.y, .z = -1});
    if (isEnemy()) mark->setRotation(180);
    mark->run(sequence({fadeOut(3), leave()}));
}

}  // namespace ovri
