/*
 * Makes a stack of units from its two table rows and takes it through entry, fire, hits and death.
 * putFightUnit() chooses the class by the weapon's kind, and the subclasses change single steps
 * through the virtual methods. The entry is one action, kept in _drive: halt() stops it, and
 * continueGo() builds the rest anew from the present position and _leg. Hits come in through
 * takeHit(), which may end in dead(); from then on later() and backShake() do nothing.
 */
#include "ovri/module/fightModule/FightObj.h"

#include <algorithm>
#include <cstdlib>

#include "engine/log.h"
#include "ovri/module/common/FightHpEffect.h"
#include "ovri/module/fightModule/FightCar.h"
#include "ovri/module/fightModule/FightFly.h"
#include "ovri/module/fightModule/FightPlate.h"
#include "ovri/module/fightModule/FightSoldier.h"
#include "ovri/module/fightModule/FightTank.h"
#include "ovri/module/fightModule/fightEffects.h"

namespace ovri {
namespace {

constexpr Int64 AMOUNT_WHEN_NONE = 10;
constexpr double ENEMY_PACE = 0.6, LAST_LEG_PACE = 0.3;
constexpr BySide<double> LAST_LEG{-240, 140};  // where it begins, along the line of advance
// The own side is thrown back by 10, the enemy by 5 in the opposite direction.
constexpr BySide<Point> RECOIL{{-5, -8.66}, {2.5, 4.33}};
constexpr int EXPLOSION_SOUND = 2010;

Ref<FightObj> makeUnit(const FightObj::Options& options, const WuQiCfg& weapon, const WuQiAvatarCfg& look) {
    switch (weapon.leixing) {
        case WuQiCfg::TANK: return make<FightTank>(options, weapon, look);
        case WuQiCfg::SPECIAL_FORCES: return make<FightSoldier>(options, weapon, look);
        case WuQiCfg::HELICOPTER: return make<FightFly>(options, weapon, look);
        case WuQiCfg::MISSILE_VEHICLE: return make<FightCar>(options, weapon, look);
        default: return make<FightObj>(options, weapon, look);
    }
}

double depthOf(const FightObj& unit) {
    // Among enemies a higher slot lies deeper: with twelve slots, 12 gives 1 and 11 gives 2. Own
    // units share depth 0, except that helicopters are lifted above them.
    if (unit.isEnemy()) return FightConfig::SLOTS + 1 - unit.getLocation();
    return unit.getLeixing() == WuQiCfg::HELICOPTER ? 10 : 0;
}

}  // namespace

Ref<FightObj> putFightUnit(Borrowed<Node> root, const FightObj::Options& options) {
    const auto* weapon = row<WuQiCfg>(options.id);
    const auto* look = row<WuQiAvatarCfg>(options.id);
    if (!weapon || !look) {
        logLine(join("nil cfg, id = ", options.id));
        return nullptr;
    }
    // The slot is checked before a unit is made, because the constructor already picks values by
    // the side that the slot belongs to.
    if (!FightConfig::isSlot(options.location)) {
        logLine(join("no fight slot ", options.location));
        return nullptr;
    }
    auto unit = makeUnit(options, *weapon, *look);
    Placement{{options.x, options.y}, options.fromTop, options.anchor, options.z + depthOf(*unit)}.apply(*unit, &*root);
    root->add(unit);
    // This cannot move into the constructor: a virtual call there would not reach the subclass's
    // version.
    unit->genBodySprite();
    return unit;
}

FightObj::FightObj(const Options& options, const WuQiCfg& weapon, const WuQiAvatarCfg& look)
    : _weapon(weapon),
      _look(look),
      _location(options.location),
      _isModel(options.isModel),
      _hpTotal(static_cast<double>(options.hp)),
      _hp(_hpTotal),
      _amount(options.amount),
      _body(put<Node>(*this)) {
    // _plate stays null from here, so whatever uses it later has to test it.
    if (_isModel || look.params.isBOSS != 0) return;
    const auto [x, y] = look.params.hp[isEnemy()];
    // A stack without a count shows 10 above an empty bar.
    _plate = put<FightPlate>(*this, {.amount = _amount > 0 ? _amount : AMOUNT_WHEN_NONE, .x = x, .y = y, .z = 20});
    _plate->showShare(_amount > 0 ? 1 : 0);
}

Int64 FightObj::getId() const {
    return std::strtoll(_look.difang.c_str(), nullptr, 10);
}

double FightObj::getMoveSpeed() const {
    // The floor of 1 keeps the speed above zero, since continueGo() divides by it. A table speed
    // of 100 gives an enemy 60, and 18 on the last leg.
    return std::max(_weapon.zhandou_move_speed, 1.0) * (isEnemy() ? ENEMY_PACE : 1);
}

String FightObj::framesOf(std::string_view key) const {
    return join("unit/", key, "_", static_cast<int>(getEnemyFlag()));
}

Shooter FightObj::asShooter() const {
    return {.side = getEnemyFlag(), .location = _location, .look = getId(), .centre = position()};
}

void FightObj::genBodySprite() {
    put<Picture>(body(), {.file = join("#", framesOf(_look.difang), ".png")});
}

void FightObj::enter(Point from, Point to) {
    setPosition(from);
    _slotPoint = to;
    // The last leg begins 240 before the slot for the own side and 140 from it, on the opposite
    // side, for the enemy.
    _slowPoint = to + heading(90 - FightConfig::angle) * LAST_LEG[getEnemyFlag()];
    _leg = Leg::Fast;
    continueGo();
    if (!isEnemy()) later(0.1, [this] { playEnterSound(); });
}

void FightObj::halt() {
    stop(std::exchange(_drive, ActionId::None));
}

void FightObj::continueGo() {
    // Stopping the old drive first keeps two of them from pulling at the unit at once.
    halt();
    if (_leg == Leg::Arrived) return;
    const auto drive = [](Point from, Point to, double speed) { return moveTo((to - from).length() / speed, to); };
    // The start is passed in because the whole sequence is built in advance, when position() is
    // not yet the slow point. An own unit of speed 100 needs 240 / 30 = 8 seconds for this leg.
    const auto lastLeg = [&](Point from) {
        return sequence({drive(from, _slotPoint, getMoveSpeed() * LAST_LEG_PACE), call([this] {
                             _leg = Leg::Arrived;
                             onReachPos();
                         })});
    };
    const Action slowDown = call([this] {
        _leg = Leg::Slow;
        onReachSlow();
    });
    // On the slow leg the unit goes straight on to its slot; otherwise it makes for the slow point
    // first, and onReachSlow() is called there.
    _drive =
        run(_leg == Leg::Slow
                ? lastLeg(position())
                : sequence({drive(position(), _slowPoint, getMoveSpeed()), slowDown, wait(0.05), lastLeg(_slowPoint)}));
}

void FightObj::later(double seconds, Callback step) {
    if (!_dead) run(sequence({wait(seconds), call(std::move(step))}));
}

void FightObj::attack(const Volley& volley) {
    // No shot is seen, but the fight must still add up.
    for (const FightTarget& target : volley) {
        if (const auto unit = target.unit.lock(); unit && target.hit) unit->takeHit(*target.hit, unit->position());
    }
}

// The hit itself says whether it kills. Hit points that reach zero do not bring about death.
void FightObj::takeHit(const BeAtk& hit, Point at) {
    if (parent()) FightHpEffect::showHollyTips(*parent(), at, hit.atkType, hit.hpChanged);
    updateAmount(hit.amount);
    decHp(hit.hpChanged);
    if (hit.isDead == 1) dead();
}

void FightObj::decHp(Int64 change) {
    // Hit points stop at zero: 100 with a change of -130 leaves 0. A total of zero shows an empty
    // bar instead of dividing by it.
    _hp = std::max(_hp + static_cast<double>(change), 0.0);
    if (_plate) _plate->showShare(_hpTotal > 0 ? _hp / _hpTotal : 0);
}

void FightObj::updateAmount(Int64 amount) {
    if (amount > _amount) return;
    _amount = amount;
    if (_plate) _plate->showAmount(amount);
}

void FightObj::backShake() {
    if (_dead) return;
    const Point back = RECOIL[getEnemyFlag()];
    // Only the body moves, so position(), from which shots and effects start, is not disturbed.
    body().run(sequence({moveBy(0.05, back), moveBy(0.2, -back)}));
}

void FightObj::showHitKeng() {
    put<Picture>(*this, {.file = "fight/fight_keng.png", .y = -25, .z = -1})
        ->run(sequence({wait(1), fadeOut(2), leave()}));
}

void FightObj::dead() {
    if (std::exchange(_dead, true)) return;
    // The drive and the steps left by later() are actions of this node, so this ends both.
    stopAll();
    cancelAllTimers();
    body().stopTree();
    body().setVisible(false);
    if (_plate) _plate->setVisible(false);
    showWreck();
    // The blast belongs to the parent, at the unit's place; the smoke further down is a child of
    // the unit and stays with the wreck.
    if (parent()) playOnce(*parent(), "effect/atk_comm_dead", position(), 20);
    if (getLeixing() == WuQiCfg::SPECIAL_FORCES) return;
    playFrames(put<Picture>(*this, {.scale = 2, .y = 40, .z = 20}), "effect/atk_comm_dead_yan",
               {.loop = true, .delay = 0.3});
    playFightSound(EXPLOSION_SOUND);
}

void FightObj::putWreck(std::string_view key, Point at) {
    put<Picture>(*this, {.file = join("#", framesOf(key), ".png"), .x = at.x, .y = at.y});
}

}  // namespace ovri
