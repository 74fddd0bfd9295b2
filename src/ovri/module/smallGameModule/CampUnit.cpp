/*
 * Moves a unit and fires its guns. update() first applies the speed set before, then either walks
 * to a destination or, with none, looks for a target and fights; patrol() sets a new destination,
 * which holds the guns and their cooldowns until he arrives. The adjutant hovers on top of either.
 */
#include "ovri/module/smallGameModule/CampUnit.h"

#include <algorithm>

#include "engine/loop.h"
#include "ovri/util/Angles.h"

namespace ovri {
namespace {

constexpr double FIRE_INTERVAL = 6, IDLE_TIME = 0.4, PATROL_SPEED = 2.5;
constexpr double HOVER_WIDTH = 25, HOVER_SPEED = 25 * 0.75;
constexpr int BOB_STEP = 5, FULL_TURN = 360;

int patrolWidth() {
    return loop().random(11, 20);
}

}  // namespace

CampUnit::CampUnit(Options options)
    : _options(std::move(options)),
      _hp(_options.hp),
      _position{_options.startX, _options.birth.y},
      _destination(_options.birth.x),
      _patrolWidth(patrolWidth()) {}

Ref<CampUnit> CampUnit::target() const {
    const auto target = _target.lock();
    return target && target->isAlive() ? target : nullptr;
}

void CampUnit::update(const std::function<Ref<CampUnit>()>& seek, const std::function<void(int)>& fire) {
    if (!isAlive()) return;
    const double startX = _position.x;
    _position += _velocity * CAMP_STEP;
    if (_destination) {
        walk(startX);
    } else {
        if (!target()) _target = seek();
        fight(fire);
    }
    if (kind() == Kind::Adjutant) hover();
}

void CampUnit::walk(double startX) {
    const double way = *_destination - _position.x;
    if (_velocity.x == 0) _velocity.x = way > 0 ? _options.walkSpeed : -_options.walkSpeed;
    // He has arrived when a step takes him further away than he was: from 99.5 to 101.4 with 100
    // as the goal, he is set on 100.
    if (std::abs(way) <= std::abs(*_destination - startX)) return;
    _position.x = *_destination;
    _velocity = {};
    _destination.reset();
}

void CampUnit::fight(const std::function<void(int)>& fire) {
    auto& cooldowns = _options.cooldowns;
    for (int gun = 0; target() && gun < std::ssize(cooldowns); ++gun) {
        if (cooldowns[gun] > 0) continue;
        fire(gun);
        cooldowns[gun] += FIRE_INTERVAL;
        patrol();
    }
    // Cooldowns run down without a target too, so a gun is ready when one turns up.
    for (double& cooldown : cooldowns) cooldown = std::max(cooldown - CAMP_STEP, 0.0);
}

void CampUnit::patrol() {
    _options.walkSpeed = PATROL_SPEED;
    _idleTime += CAMP_STEP;
    if (_idleTime <= IDLE_TIME) return;
    _idleTime = 0;
    _destination = _options.birth.x + _patrolWidth * _side;
    _side = -_side;
    // The same width serves both sides, as 315 and then 285 around 300, before a new one is drawn.
    if (_side > 0) _patrolWidth = patrolWidth();
}

void CampUnit::hover() {
    _bob = (_bob + BOB_STEP) % FULL_TURN;
    _velocity.y = std::sin(angleToRadian(_bob)) * _options.walkSpeed;
    if (_destination) return;
    if (_velocity.x == 0) _velocity.x = HOVER_SPEED;
    const double aside = _position.x - _options.birth.x;
    if (std::abs(aside) <= HOVER_WIDTH) return;
    // Set back on the edge, so that the next step surely ends inside and does not turn him again.
    _position.x = _options.birth.x + std::copysign(HOVER_WIDTH, aside);
    _velocity.x = -_velocity.x;
}

void CampUnit::reset(std::vector<double> cooldowns) {
    if (!isAlive()) return;
    _hp = _options.hp;
    _options.cooldowns = std::move(cooldowns);
}

}  // namespace ovri
