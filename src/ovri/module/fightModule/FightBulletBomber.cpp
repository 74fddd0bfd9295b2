#include "ovri/module/fightModule/FightBulletBomber.h"

namespace ovri {

void FightBulletBomber::start() {
    constexpr BySide<Point> BAY{{0, 10}, {-20, -10}};
    constexpr BySide<double> ROTATION{90, -90};
    const Point from = shooter().centre + BAY[side()];
    fly({.picture = "fight/bullet/bomber_bullet.png",
         .from = from,
         .control = halfWayFrom(from),
         .seconds = 0.5,
         .easing = 3,
         .rotation = ROTATION[side()],
         .puffScale = {1, 1},
         .puffSeconds = 0.8});
}

void FightBulletBomber::onReachTarget() {
    blast();
    if (!target().isDead()) applyHit();
}

}  // namespace ovri
