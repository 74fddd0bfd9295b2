#include "ovri/module/fightModule/FightBomber.h"

#include "engine/format.h"
#include "ovri/module/fightModule/FightBulletBomber.h"
#include "ovri/module/fightModule/fightEffects.h"

namespace ovri {
namespace {

constexpr int ENGINE_SOUND = 3100;
constexpr double FLIGHT_SECONDS = 1.5, BOMB_INTERVAL = 0.1;
constexpr BySide<double> RELEASE_BEFORE_MIDDLE{200, 100};

}  // namespace

FightBomber::FightBomber(const Options& options) : _side(options.side), _done(options.done) {
    const String plane = join("#skillRes/fly_", static_cast<int>(_side), "_", options.skillType, ".png");
    const auto shadow = put<Picture>(*this, {.file = plane, .scale = 0.7, .x = 25, .y = -180});
    shadow->setColour(BLACK);
    shadow->setOpacity(120);
    put<Picture>(*this, {.file = plane});
}

void FightBomber::enter(Point from, Point to, Volley volley) {
    if (_side == FightSide::Enemy) std::swap(from, to);
    setPosition(from);
    setZ(20);
    playFightSound(ENGINE_SOUND);
    run(sequence({moveTo(FLIGHT_SECONDS, to), call([this] {
                      remove();
                      if (_done) _done();
                  })}));

    const double releaseShare = 0.5 - RELEASE_BEFORE_MIDDLE[_side] / std::abs(to.x - from.x);
    double time = FLIGHT_SECONDS * std::max(releaseShare, 0.0) - BOMB_INTERVAL;
    Timeline bombing(*this);
    for (const FightTarget& target : volley) {
        bombing.at(time += BOMB_INTERVAL, [this, target] {
            fireShot<FightBulletBomber>(*parent(),
                                        {.shooter = {.side = _side, .centre = position()}, .target = target});
        });
    }
}

}  // namespace ovri
