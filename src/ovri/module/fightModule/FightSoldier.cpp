#include "ovri/module/fightModule/FightSoldier.h"

#include "engine/format.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/module/fightModule/FightBulletSoldier.h"
#include "ovri/module/fightModule/fightEffects.h"

namespace ovri {
namespace {

constexpr Int64 LAST_LIGHT_LOOK = 12030002;
constexpr int LIGHT_ENTER_SOUND = 2005, HEAVY_ENTER_SOUND = 3041, GUN_SOUND = 2004;
constexpr int LIGHT_DEATH_SOUND = 3044, HEAVY_DEATH_SOUND = 2010;
constexpr int SHOTS = FightBulletSoldier::SHOTS_A_HIT;
constexpr double TARGET_INTERVAL = 1, SHOT_INTERVAL = 0.3, FIRING_INTERVAL = 1.0 / 15, RECOVERY = 0.9;

/// Whether the model of a look runs on the spot; the others stand.
constexpr bool ModelSoldierConfig(Int64 look) {
    return look < LAST_LIGHT_LOOK;
}

}  // namespace

bool FightSoldier::isLightlyArmed() const {
    return getId() <= LAST_LIGHT_LOOK;
}

String FightSoldier::framesFor(Pose pose) const {
    return join(framesOf(uniform()), "_", static_cast<int>(pose));
}

void FightSoldier::loop(Picture& man, Pose pose) const {
    playFrames(man, framesFor(pose), {.interval = pose == Pose::Moving ? 1.0 / 12 : 1.0 / 3, .loop = true});
}

void FightSoldier::genBodySprite() {
    for (const Point at : FightConfig::SoldierLocs(weapon().zhandou_count, getEnemyFlag())) {
        _men.push_back(put<Picture>(body(), {.x = at.x, .y = at.y, .z = -at.y}));
        loop(*_men.back(), isModel() && !ModelSoldierConfig(getId()) ? Pose::Standing : Pose::Moving);
    }
}

void FightSoldier::playEnterSound() {
    playAudio(isLightlyArmed() ? LIGHT_ENTER_SOUND : HEAVY_ENTER_SOUND);
}

void FightSoldier::onReachPos() {
    for (const auto& man : _men) loop(*man, Pose::Standing);
}

void FightSoldier::showWreck() {
    putWreck(uniform(), {-10, -15});
    playFightSound(isLightlyArmed() ? LIGHT_DEATH_SOUND : HEAVY_DEATH_SOUND);
}

void FightSoldier::attack(const Volley& volley) {
    if (!volley.empty()) halt();
    double time = -TARGET_INTERVAL;
    for (const FightTarget& target : volley) later(time += TARGET_INTERVAL, [this, target] { engage(target); });
}

void FightSoldier::engage(const FightTarget& target) {
    playFightSound(GUN_SOUND);
    for (int shot = 0; shot < SHOTS; ++shot) {
        Picture& man = *_men[std::cmp_less(shot, _men.size()) ? shot : 0];
        stopFrames(man);
        later(shot * SHOT_INTERVAL, [this, &man, target, shot] {
            soldierAttack_(man, target);
            later(countFrames(framesFor(Pose::Firing)) * FIRING_INTERVAL + RECOVERY,
                  [this, &man, shot] { onPlayComplete(man, shot); });
        });
    }
}

void FightSoldier::soldierAttack_(Picture& man, const FightTarget& target) {
    playFrames(man, framesFor(Pose::Firing), {.interval = FIRING_INTERVAL});
    const Point at = position() + man.position();
    fireShot<FightBulletSoldier>(*parent(), {.shooter = asShooter(), .target = target, .x = at.x, .y = at.y});
}

void FightSoldier::onPlayComplete(Picture& man, int shot) {
    loop(man, hasArrived() ? Pose::Standing : Pose::Moving);
    if (shot == SHOTS - 1) continueGo();
}

}  // namespace ovri
