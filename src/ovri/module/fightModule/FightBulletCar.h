#pragma once

#include "ovri/module/fightModule/FightBullet.h"

namespace ovri {

/// A missile, or a shell of the own warship.
class FightBulletCar : public FightBullet {
public:
    explicit FightBulletCar(const Options& options) : FightBullet(options) {}

    void start() override;

private:
    void onReachTarget() override;
};

}  // namespace ovri
