#pragma once

#include "ovri/module/fightModule/FightObj.h"

namespace ovri {

/// A helicopter: it hovers above its shadow, and fires without halting.
class FightFly : public FightObj {
public:
    using FightObj::FightObj;

    void genBodySprite() override;
    void enter(Point from, Point to) override;
    void attack(const Volley& volley) override;

private:
    void playEnterSound() override;
    void onReachPos() override;
    void showWreck() override;

    Ref<Node> _hovering;
};

}  // namespace ovri
