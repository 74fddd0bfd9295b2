#pragma once

#include "ovri/module/fightModule/FightObj.h"

namespace ovri {

/// A squad of one to four men. It fires three shots at each target, each with a third of the hit.
class FightSoldier : public FightObj {
public:
    using FightObj::FightObj;

    void genBodySprite() override;
    void attack(const Volley& volley) override;

private:
    enum class Pose { Moving = 1, Standing, Firing };

    void playEnterSound() override;
    void onReachPos() override;
    void showWreck() override;

    bool isLightlyArmed() const;
    String framesFor(Pose pose) const;
    void loop(Picture& man, Pose pose) const;
    void engage(const FightTarget& target);
    void soldierAttack_(Picture& man, const FightTarget& target);
    void onPlayComplete(Picture& man, int shot);

    std::vector<Ref<Picture>> _men;
};

}  // namespace ovri
