#pragma once

#include "ovri/module/fightModule/FightBullet.h"

namespace ovri {

/// A shell of the enemy's warship, which lies out of sight. It starts at its position.
///
///     fireShot<FightBulletShip>(map, {.target = volley[i], .speed = 1.1, .x = 700, .y = 1100});
class FightBulletShip : public FightBullet {
public:
    struct Options {
        FightTarget target;
        Point enemyPos;      // where it flies if it has no target
        double speed = 0.3;  // the seconds of its flight
        PLACE
        Callback landed;  // only without a target
    };

    explicit FightBulletShip(const Options& options);

    void start() override;

private:
    void onReachTarget() override;

    bool _aimed;
    double _seconds;
    Callback _landed;
};

}  // namespace ovri
