#include "ovri/module/fightModule/FightBulletShip.h"

namespace ovri {

FightBulletShip::FightBulletShip(const Options& options)
    : FightBullet({.shooter = {.side = FightSide::Enemy}, .target = options.target}),
      _aimed(!options.target.unit.expired()),
      _seconds(options.speed),
      _landed(options.landed) {
    if (!_aimed) aimAt(options.enemyPos);
}

void FightBulletShip::start() {
    fly({.picture = "fight/bullet/car_bullet.png",
         .from = position(),
         .control = halfWayFrom(position()) + Point{50, 150},
         .seconds = _seconds});
}

void FightBulletShip::onReachTarget() {
    if (_aimed) {
        blast();
        applyHit();
    } else if (_landed) {
        _landed();
    }
}

}  // namespace ovri
