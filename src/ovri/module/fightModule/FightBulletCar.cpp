#include "ovri/module/fightModule/FightBulletCar.h"

namespace ovri {
namespace {

constexpr BySide<Point> LAUNCHER{{-35, -5}, {45, 20}};

Point bendOf(const Shooter& shooter, int targetLocation) {
    const bool fromBack = FightConfig::isBackRow(shooter.location);
    if (shooter.side == FightSide::Enemy) return fromBack ? Point{50, 150} : Point{0, 120};
    if (fromBack) return {-40, 100};
    return FightConfig::isBackRow(targetLocation) ? Point{0, 100} : Point{-20, 60};
}

}  // namespace

void FightBulletCar::start() {
    const Point from = shooter().centre + LAUNCHER[side()] + FightConfig::CarFireCfg(shooter().look).offset[side()];
    fly({.picture = "fight/bullet/car_bullet.png",
         .from = from,
         .control = halfWayFrom(from) + bendOf(shooter(), target().getLocation()),
         .seconds = FightConfig::isBackRow(shooter().location) ? 1.5 : 1.2,
         .risesAfter = 0.2});
}

void FightBulletCar::onReachTarget() {
    blast();
    applyHit();
}

}  // namespace ovri
