/*
 * Moves a shot by its speed step by step and tests it against the target, whose place was aimed at
 * once, when the shot was fired.
 */
#include "ovri/module/smallGameModule/CampShot.h"

namespace ovri {
namespace {

constexpr double SPEED = 400, TARGET_RADIUS = 20;
constexpr Rect FIELD{0, 0, 960, 1050};

}  // namespace

CampShot::CampShot(Ref<CampUnit> shooter, Ref<CampUnit> target, Point from)
    : _shooter(std::move(shooter)), _target(std::move(target)), _position(from), _previous(from) {
    const Point way = _target->position() - from;
    const double time = way.length() / SPEED;
    if (time == 0) return;
    _velocity = way / time;
    if (_shooter->kind() != CampUnit::Kind::Commander) return;
    _velocity.x = 0;
    // Half of the bend times the time squared is the way across: for {300, 400} the time is 1.25
    // and the bend 384, which gives 300.
    _bend = 2 * way.x / (time * time);
}

bool CampShot::update() {
    _previous = _position;
    _position += _velocity * CAMP_STEP;
    _velocity.x += _bend * CAMP_STEP;
    const bool hits = _target->isAlive() && reachesTarget();
    _isOver = hits || !_target->isAlive() || !_shooter->isAlive() || !FIELD.contains(_position);
    return hits;
}

bool CampShot::reachesTarget() const {
    const double aside = _position.x - _target->position().x, before = _previous.x - _target->position().x;
    if (aside == before) return aside == 0;
    // From 30 to 10 aside, the edge at 20 is crossed halfway: a hit. From 50 to 30 the part is
    // 1.5: a miss.
    const auto beyondEdge = [&](double distance) {
        if (aside > 0 && before > 0) return distance - TARGET_RADIUS;
        if (aside < 0 && before < 0) return distance + TARGET_RADIUS;
        return distance;
    };
    const double part = beyondEdge(before) / (beyondEdge(before) - beyondEdge(aside));
    return part >= 0 && part <= 1;
}

}  // namespace ovri
