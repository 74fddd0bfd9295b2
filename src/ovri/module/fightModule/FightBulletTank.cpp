#include "ovri/module/fightModule/FightBulletTank.h"

#include "ovri/module/fightModule/fightEffects.h"

namespace ovri {
namespace {

constexpr int IMPACT_SOUND = 2010;
constexpr double FLASH_SECONDS = 0.1, FLIGHT_SECONDS = 0.12;

bool hasLongBarrel(Int64 look) {
    return look == 11050001 || look == 11050002;
}

Point shellOffset(const Shooter& tank) {
    if (tank.side == FightSide::Own) return {5, -15};
    if (hasLongBarrel(tank.look)) return {5, 40};
    return tank.look == 11020002 ? Point{20, 40} : Point{0, 30};
}

}  // namespace

void FightBulletTank::start() {
    const auto tube = FightConfig::DoubleTankTubeCfg(shooter().look);
    setRotation(bearing(shooter().centre, destination()));
    showMuzzleSmoke(tube);

    const Point head = heading(rotation()) * 5 + shellOffset(shooter()) + tube.offset[side()];
    const auto* file = tube.twoBarrels ? "fight/bullet/tank_bullet_double.png" : "fight/bullet/tank_bullet.png";
    put<Picture>(*this, {.file = file, .x = head.x, .y = head.y, .anchor = Point{0.5, 0.7}});
    setVisible(false);
    run(sequence({wait(FLASH_SECONDS), show(), moveTo(FLIGHT_SECONDS, destination()), call([this] { land(); })}));
}

void FightBulletTank::showMuzzleSmoke(const FightConfig::TankTube& tube) {
    const bool own = side() == FightSide::Own;
    // The nearer a barrel points to the horizontal, the longer it looks: a pixel for each degree.
    const double reach = rotation() + (own ? -65 : hasLongBarrel(shooter().look) ? 175 : 155);
    const Point along = heading(rotation());
    const Point base = position() + along * reach + tube.offset[side()] + (own ? Point{5, -10} : Point{});
    const auto smoke = [this](Point at) {
        playOnce(*parent(), "effect/atk_tube_yan_1", at, 10, {.interval = 0.1})->setRotation(rotation());
    };
    if (tube.twoBarrels) smoke(base + Point{-13 * along.x, 13 * along.y});
    smoke(tube.twoBarrels ? base + along : base);
}

void FightBulletTank::onReachTarget() {
    constexpr BySide<std::string_view> IMPACT{"effect/tank_atk_hurt_2", "effect/tank_atk_hurt_1"};
    constexpr BySide<Point> IMPACT_OFFSET{.enemy = {0, -20}};
    playOnce(*parent(), IMPACT[side()], destination() + IMPACT_OFFSET[side()], 20);
    rockTarget();
    applyHit();
    playFightSound(IMPACT_SOUND);
    shakeMap();
}

}  // namespace ovri
