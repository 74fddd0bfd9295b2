#pragma once

#include "ovri/module/fightModule/FightObj.h"

namespace ovri {

/// A unit that leaves wheel marks on its way in.
class FightVehicle : public FightObj {
public:
    void enter(Point from, Point to) override;

protected:
    struct Wheels {
        double ownInterval = 0;  // between two marks of an own vehicle at full speed
        BySide<double> scale;
        BySide<Point> shift;
    };

    FightVehicle(const Options& options, const WuQiCfg& weapon, const WuQiAvatarCfg& look, const Wheels& wheels)
        : FightObj(options, weapon, look), _wheels(wheels) {}

private:
    void onReachSlow() override;
    void onReachPos() override;
    void dropMarks(double ownInterval);
    void onWheel();

    Wheels _wheels;
};

}  // namespace ovri
