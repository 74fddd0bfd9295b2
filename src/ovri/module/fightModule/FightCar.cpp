#include "ovri/module/fightModule/FightCar.h"

#include "engine/format.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/module/fightModule/FightBulletCar.h"
#include "ovri/module/fightModule/fightEffects.h"

namespace ovri {
namespace {

constexpr int ENTER_SOUND = 2009, LAUNCH_SOUND = 3101;
constexpr double RAISE_INTERVAL = 0.05, SHOT_INTERVAL = 0.15;
constexpr BySide<Point> FLAME{{-50, -55}, {55, 10}};
constexpr BySide<Point> WRECK{{-15, -15}, {0, -15}};

}  // namespace

FightCar::FightCar(const Options& options, const WuQiCfg& weapon, const WuQiAvatarCfg& look)
    : FightVehicle(options, weapon, look, {.ownInterval = 0.15, .scale = {1, 0.6}}) {}

void FightCar::genBodySprite() {
    _truck = put<Picture>(body(), {.file = join("#", framesOf(isEnemy() ? look().difang : look().wofang), "_1.png")});
}

void FightCar::enter(Point from, Point to) {
    FightVehicle::enter(from, to + Point{10, -5});
}

void FightCar::playEnterSound() {
    playAudio(ENTER_SOUND);
}

void FightCar::showWreck() {
    putWreck("die_car", WRECK[getEnemyFlag()]);
}

void FightCar::attack(const Volley& volley) {
    if (volley.empty() || isDead()) return;
    halt();
    const String frames = framesOf(look().difang);
    playFrames(_truck, frames, {.interval = RAISE_INTERVAL});
    later(countFrames(frames) * RAISE_INTERVAL, [this, volley] { fireSalvo(volley); });
}

void FightCar::fireSalvo(const Volley& volley) {
    const FightSide side = getEnemyFlag();
    playOnce(body(), join("effect/car_penhuo_", static_cast<int>(side)), FLAME[side], -1, {.interval = 0.1});
    double time = -SHOT_INTERVAL;
    for (auto target = volley.rbegin(); target != volley.rend(); ++target) {
        later(time += SHOT_INTERVAL, [this, target = *target] { attack_(target); });
    }
    later(time, [this] { onPlayComplete(); });
}

void FightCar::attack_(const FightTarget& target) {
    playFightSound(LAUNCH_SOUND);
    fireShot<FightBulletCar>(*parent(), {.shooter = asShooter(), .target = target});
}

void FightCar::onPlayComplete() {
    const String frames = "#" + framesOf(look().difang);
    if (FightConfig::CarFireCfg(getId()).reloads) later(0.5, [this, frames] { _truck->setPicture(frames + ".png"); });
    later(1.5, [this, frames] {
        _truck->setPicture(frames + "_1.png");
        continueGo();
    });
}

}  // namespace ovri
