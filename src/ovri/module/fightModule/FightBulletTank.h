#pragma once

#include "ovri/module/fightModule/FightBullet.h"

namespace ovri {

/// A tank's shell: a flash at the muzzle, where it is put, and a short, straight flight.
class FightBulletTank : public FightBullet {
public:
    explicit FightBulletTank(const Options& options) : FightBullet(options) {}

    void start() override;

private:
    void onReachTarget() override;
    void showMuzzleSmoke(const FightConfig::TankTube& tube);
};

}  // namespace ovri
