#include "ovri/module/fightModule/FightShip.h"

#include "ovri/module/fightModule/FightBulletCar.h"
#include "ovri/module/fightModule/fightEffects.h"

namespace ovri {
namespace {

constexpr int ENTER_SOUND = 3041, GUN_SOUND = 3098;
constexpr int FIRES_AS_SLOT = 5;  // its shells fly like missiles from the back row
constexpr double SHELL_INTERVAL = 0.3;

Ref<Picture> putFoam(Node& ship, std::string_view frames, Point at, double scale, double rotation) {
    auto foam = put<Picture>(ship, {.scale = scale, .x = at.x, .y = at.y, .z = -1});
    foam->setRotation(rotation);
    playFrames(foam, frames, {.interval = 0.125, .loop = true});
    return foam;
}

}  // namespace

FightShip::FightShip(const Options& options) : _done(options.done) {
    setCascade(true);
    put<Picture>(*this, {.file = "#skillRes/zhanjian_1.png"});
    _wake = putFoam(*this, "tuowei", {-10, -15}, 4, -25);
}

void FightShip::enter(Point from, Point to, Volley volley) {
    setPosition(from);
    setZ(20);
    playFightSound(ENTER_SOUND);
    const Action arrive = call([this, volley = std::move(volley)] {
        openFire(volley);
        heaveTo();
        if (_done) _done();
    });
    run(sequence({moveTo(1.5, to), arrive, wait(4), fadeOut(1), leave()}));
}

void FightShip::openFire(const Volley& volley) {
    Timeline firing(*this);
    double time = -SHELL_INTERVAL;
    for (const FightTarget& target : volley) {
        firing.at(time += SHELL_INTERVAL, [this, target] {
            playFightSound(GUN_SOUND);
            fireShot<FightBulletCar>(*parent(),
                                     {.shooter = {.location = FIRES_AS_SLOT, .centre = position()}, .target = target});
        });
    }
}

void FightShip::heaveTo() {
    _wake->run(sequence({fadeOut(1), leave()}));
    const auto ripples = putFoam(*this, "tingxia_shuihua", {-20, -15}, 4.5, 3);
    ripples->setOpacity(0);
    ripples->run(fadeIn(1));
}

}  // namespace ovri
