#include "ovri/module/fightModule/FightBullet.h"

#include <algorithm>

#include "ovri/module/fightModule/fightEffects.h"

namespace ovri {
namespace {

constexpr int BLAST_SOUND = 3057;
constexpr double ABOVE_UNITS = 30;
constexpr double PUFF_OVERLAP = 2.4;

/// A cubic curve whose two control points are the same.
Point onCurve(Point from, Point control, Point to, double t) {
    const double rest = 1 - t;
    return from * (rest * rest * rest) + control * (3 * rest * t) + to * (t * t * t);
}

}  // namespace

FightBullet::FightBullet(const Options& options)
    : _shooter(options.shooter), _target(options.target.unit.lock()), _hit(options.target.hit) {
    if (_target) _destination = _target->getCenterPos();
}

void FightBullet::fly(const Arc& arc) {
    const auto picture = put<Picture>(*this, {.file = arc.picture});
    picture->setVisible(false);  // until it has moved, and so knows its direction
    setPosition(arc.from);
    setZ(0);
    run(sequence({wait(arc.risesAfter), call([this] { setZ(ABOVE_UNITS); })}));

    const Action flight = tween(arc.seconds, [this, arc, picture, end = _destination - Point{10, 0}](double t) {
        const Point last = position(), next = onCurve(arc.from, arc.control, end, t);
        if (next == last) return;
        setPosition(next);
        picture->setVisible(true);
        setRotation(arc.rotation.value_or(bearing(last, next)));
        leavePuff(arc, last);
    });
    run(sequence({flight.eased(easeIn(arc.easing)), call([this] { land(); })}));
}

void FightBullet::leavePuff(const Arc& arc, Point since) {
    const Point at = (since + position()) / 2;
    const auto puff = put<Picture>(*parent(), {.file = arc.puff, .x = at.x, .y = at.y, .z = z() - 0.5});
    // The puffs of a fast shot are drawn out, so that its trail has no gaps.
    const double stretch = PUFF_OVERLAP * (position() - since).length() / std::max(puff->height(), 1.0);
    puff->setScale(arc.puffScale.x * scaleX(), std::max(arc.puffScale.y * scaleY(), stretch));
    puff->setRotation(bearing(since, position()));
    puff->run(sequence({fadeOut(arc.puffSeconds), leave()}));
}

void FightBullet::land() {
    onReachTarget();
    remove();
}

void FightBullet::applyHit() {
    if (_hit) _target->takeHit(*_hit, _destination);
}

void FightBullet::rockTarget() {
    const int kind = _target->getLeixing();
    if (kind == WuQiCfg::TANK || kind == WuQiCfg::HELICOPTER) _target->backShake();
}

void FightBullet::blast() {
    playOnce(*parent(), "effect/car_atk_hurt", _destination, 20);
    rockTarget();
    _target->showHitKeng();
    shakeMap();
    playFightSound(BLAST_SOUND);
}

}  // namespace ovri
