#include "ovri/module/fightModule/FightBulletFly.h"

#include "ovri/module/fightModule/fightEffects.h"

namespace ovri {
namespace {

constexpr int RICOCHET_SOUND = 3059;
constexpr double STREAM_LENGTH = 350, BURST_SECONDS = 0.5;
constexpr double ABOVE_GROUND_UNITS = 9;
constexpr BySide<std::array<Point, 2>> GUNS{{{{15, -30}, {-10, -15}}}, {{{30, -20}, {5, 0}}}};

}  // namespace

void FightBulletFly::start() {
    const Point from = shooter().centre;
    setPosition(from + heading(FightConfig::angle));
    setZ(ABOVE_GROUND_UNITS);
    double delay = 0;
    for (const Point gun : GUNS[side()]) {
        const auto stream = put<Picture>(*this, {.x = gun.x, .y = gun.y, .anchor = BOTTOM_CENTER});
        stream->setRotation(bearing(from, destination()));
        stream->setScale(1, (destination() - from).length() / STREAM_LENGTH);
        playFrames(stream, "effect/fly_bullet", {.loop = true, .delay = std::exchange(delay, 0.1), .additive = true});
    }
    if (target().getLeixing() != WuQiCfg::SPECIAL_FORCES) playFightSound(RICOCHET_SOUND);
    run(sequence({wait(BURST_SECONDS), call([this] { land(); })}));
}

void FightBulletFly::onReachTarget() {
    playOnce(*parent(), "effect/fly_atk_hurt", destination(), 20, {.additive = true});
    applyHit();
}

}  // namespace ovri
