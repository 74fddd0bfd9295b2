#pragma once

#include "ovri/module/fightModule/FightBullet.h"

namespace ovri {

/// One of the shots with which a squad fires at a target. It is put where its man stands.
class FightBulletSoldier : public FightBullet {
public:
    static constexpr int SHOTS_A_HIT = 3;

    explicit FightBulletSoldier(const Options& options) : FightBullet(options) {}

    void start() override;

private:
    void onReachTarget() override;
};

}  // namespace ovri
