#pragma once

#include "ovri/module/fightModule/FightVehicle.h"

namespace ovri {

/// A missile vehicle: it raises its launcher and fires one salvo, at the last target first.
class FightCar : public FightVehicle {
public:
    FightCar(const Options& options, const WuQiCfg& weapon, const WuQiAvatarCfg& look);

    void genBodySprite() override;
    void enter(Point from, Point to) override;
    void attack(const Volley& volley) override;

private:
    void playEnterSound() override;
    void showWreck() override;
    void fireSalvo(const Volley& volley);
    void attack_(const FightTarget& target);
    void onPlayComplete();

    Ref<Picture> _truck;
};

}  // namespace ovri
