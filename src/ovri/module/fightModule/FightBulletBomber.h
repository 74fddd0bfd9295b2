#pragma once

#include "ovri/module/fightModule/FightBullet.h"

namespace ovri {

/// A bomb. One without a hit only explodes.
class FightBulletBomber : public FightBullet {
public:
    explicit FightBulletBomber(const Options& options) : FightBullet(options) {}

    void start() override;

private:
    void onReachTarget() override;
};

}  // namespace ovri
