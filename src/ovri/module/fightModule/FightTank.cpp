#include "ovri/module/fightModule/FightTank.h"

#include "engine/format.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/module/fightModule/FightBulletTank.h"
#include "ovri/module/fightModule/fightEffects.h"

namespace ovri {
namespace {

constexpr int ENTER_SOUND = 2003, GUN_SOUND = 2002;
constexpr double TARGET_INTERVAL = 0.45, AIMING = 0.2, TURRET_REST = 0.4;
constexpr int STRAIGHT_AHEAD = 4;

/// The direction of the turret, 1 to 7: a line for each slot, a column for each slot of the other side.
constexpr int angleObj[FightConfig::SLOTS][FightConfig::SLOTS_A_SIDE] = {
    {4, 6, 7, 4, 5, 6}, {2, 4, 6, 3, 4, 5}, {1, 2, 4, 2, 3, 4},  // own front row
    {4, 5, 6, 4, 5, 6}, {3, 4, 6, 3, 4, 5}, {2, 3, 4, 2, 3, 4},  // own back row
    {4, 6, 7, 4, 5, 6}, {2, 4, 6, 3, 4, 5}, {1, 2, 4, 2, 3, 4},  // the enemy's front row
    {4, 5, 6, 4, 5, 6}, {2, 4, 5, 3, 4, 6}, {2, 3, 4, 2, 3, 4},  // the enemy's back row
};

}  // namespace

FightTank::FightTank(const Options& options, const WuQiCfg& weapon, const WuQiAvatarCfg& look)
    : FightVehicle(options, weapon, look, {.ownInterval = 0.08, .scale = {0.8, 0.5}, .shift = {.own = {5, 0}}}) {}

void FightTank::genBodySprite() {
    _hull = put<Picture>(body(), {.file = getTubeSprite(STRAIGHT_AHEAD)});
}

void FightTank::playEnterSound() {
    playAudio(ENTER_SOUND);
}

void FightTank::showWreck() {
    putWreck("die_tank", {-10, -10});
}

String FightTank::getTubeSprite(int direction) const {
    return join("#", framesOf(look().difang), "_", direction, ".png");
}

void FightTank::setTube(int targetLocation) {
    const bool opposite = FightConfig::sideOf(targetLocation) != getEnemyFlag();
    const int column = (targetLocation - 1) % FightConfig::SLOTS_A_SIDE;
    _hull->setPicture(getTubeSprite(opposite ? angleObj[getLocation() - 1][column] : STRAIGHT_AHEAD));
}

void FightTank::attack(const Volley& volley) {
    if (volley.empty()) return;
    halt();
    double time = -TARGET_INTERVAL;
    for (const FightTarget& target : volley) {
        time += TARGET_INTERVAL;
        if (const auto unit = target.unit.lock()) later(time, [this, slot = unit->getLocation()] { setTube(slot); });
        later(time + AIMING, [this, target] { attack_(target); });
    }
    later(time, [this] { continueGo(); });
    later(time + TURRET_REST, [this] { _hull->setPicture(getTubeSprite(STRAIGHT_AHEAD)); });
}

void FightTank::attack_(const FightTarget& target) {
    const auto unit = target.unit.lock();
    if (!unit) return;
    const Point muzzle = position() + heading(bearing(position(), unit->position())) * getAtkRadius();
    fireShot<FightBulletTank>(*parent(),
                              {.shooter = asShooter(), .target = target, .x = muzzle.x, .y = muzzle.y, .z = 20});
    backShake();
    playFightSound(GUN_SOUND);
}

}  // namespace ovri
