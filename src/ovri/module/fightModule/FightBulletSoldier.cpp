#include "ovri/module/fightModule/FightBulletSoldier.h"

#include "ovri/module/fightModule/fightEffects.h"

namespace ovri {
namespace {

constexpr int IMPACT_SOUND = 3057;
constexpr Int64 SHOULDER_ARMED_LOOK = 12030002;
constexpr BySide<double> MUZZLE_HEIGHT{40, 45};
constexpr BySide<Point> FRONT_BEND{{-10, 60}, {0, 100}}, BACK_BEND{{-40, 80}, {50, 130}};

}  // namespace

void FightBulletSoldier::start() {
    const bool fromBack = FightConfig::isBackRow(shooter().location);
    const double height = MUZZLE_HEIGHT[side()] + (shooter().look == SHOULDER_ARMED_LOOK ? 25 : 0);
    fly({.picture = "fight/bullet/soldier_bullet.png",
         .from = position() + Point{0, height},
         .control = halfWayFrom(position()) + (fromBack ? BACK_BEND : FRONT_BEND)[side()],
         .seconds = fromBack ? 1.0 : 0.8,
         .puff = "#effect/soldier_smoke.png",
         .puffScale = {2, 1}});
}

void FightBulletSoldier::onReachTarget() {
    playOnce(*parent(), "effect/soldier_atk_hurt", destination(), 20);
    if (auto share = hit()) {
        const Int64 whole = share->hpChanged;
        share->hpChanged = whole / SHOTS_A_HIT + (whole % SHOTS_A_HIT > 0);  // rounded up
        target().takeHit(*share, destination());
    }
    rockTarget();
    shakeMap();
    playFightSound(IMPACT_SOUND);
}

}  // namespace ovri
