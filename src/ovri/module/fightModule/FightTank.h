#pragma once

#include "ovri/module/fightModule/FightVehicle.h"

namespace ovri {

/// A tank: it turns its turret to one target after the other.
class FightTank : public FightVehicle {
public:
    FightTank(const Options& options, const WuQiCfg& weapon, const WuQiAvatarCfg& look);

    void genBodySprite() override;
    void attack(const Volley& volley) override;

private:
    void playEnterSound() override;
    void showWreck() override;
    String getTubeSprite(int direction) const;
    void setTube(int targetLocation);
    void attack_(const FightTarget& target);

    Ref<Picture> _hull;
};

}  // namespace ovri
