#include "ovri/module/fightModule/FightFly.h"

#include "ovri/manager/AudioManager.h"
#include "ovri/module/fightModule/FightBulletFly.h"
#include "ovri/module/fightModule/fightEffects.h"

namespace ovri {
namespace {

constexpr int ENTER_SOUND = 2007, GUN_SOUND = 2006;
constexpr double TARGET_INTERVAL = 0.6;

}  // namespace

void FightFly::genBodySprite() {
    _hovering = put<Node>(body());
    const auto shadow = put<Picture>(_hovering, {.scale = 0.8, .x = 15, .y = -30, .z = -20});
    shadow->setColour(BLACK);
    shadow->setOpacity(150);
    for (const auto& picture : {shadow, put<Picture>(_hovering)}) {
        playFrames(picture, framesOf(uniform()), {.interval = 0.05, .loop = true});
    }
}

void FightFly::enter(Point from, Point to) {
    FightObj::enter(from, to + Point{0, 5});
}

void FightFly::playEnterSound() {
    playAudio(ENTER_SOUND);
}

void FightFly::onReachPos() {
    _hovering->run(forever(sequence({moveTo(1, {5, 0}), moveTo(1, {-5, 0})})));
}

void FightFly::showWreck() {
    putWreck("die_fly", {0, -15});
}

void FightFly::attack(const Volley& volley) {
    double time = -TARGET_INTERVAL;
    for (const FightTarget& target : volley) {
        later(time += TARGET_INTERVAL, [this, target] {
            playFightSound(GUN_SOUND);
            fireShot<FightBulletFly>(*parent(), {.shooter = asShooter(), .target = target});
        });
    }
}

}  // namespace ovri
