#pragma once

#include "ovri/module/fightModule/FightBullet.h"

namespace ovri {

/// A helicopter's burst: two streams of fire from it to its target.
class FightBulletFly : public FightBullet {
public:
    explicit FightBulletFly(const Options& options) : FightBullet(options) {}

    void start() override;

private:
    void onReachTarget() override;
};

}  // namespace ovri
