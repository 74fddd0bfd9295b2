#pragma once

#include "ovri/module/fightModule/FightObj.h"

namespace ovri {

/// A shot: it carries one hit to its target, shows the impact there, applies the hit and removes itself.
/// It aims at where the target stood when it was fired. See fireShot().
class FightBullet : public Node {
public:
    struct Options {
        Shooter shooter;
        FightTarget target;
        PLACE
    };

    /// Once it is on the battlefield.
    virtual void start() = 0;

protected:
    /// A flight along a curve, with a trail of smoke.
    struct Arc {
        String picture;
        Point from;
        Point control;  // the curve is drawn towards it
        double seconds = 0;
        double easing = 2;
        double risesAfter = 0.3;         // until then it is still behind the units
        std::optional<double> rotation;  // without one, its nose follows the curve
        String puff = "#effect/car_atk_yan.png";
        Point puffScale{1.2, 1.2};
        double puffSeconds = 1;
    };

    explicit FightBullet(const Options& options);

    const Shooter& shooter() const { return _shooter; }
    FightSide side() const { return _shooter.side; }
    /// Only for a shot that has one.
    FightObj& target() const { return *_target; }
    const std::optional<BeAtk>& hit() const { return _hit; }
    Point destination() const { return _destination; }
    Point halfWayFrom(Point start) const { return (start + _destination) / 2; }
    void aimAt(Point destination) { _destination = destination; }

    void fly(const Arc& arc);
    virtual void onReachTarget() = 0;
    void applyHit();
    /// Only tanks and helicopters are rocked by a hit.
    void rockTarget();
    /// The impact of a missile, bomb or shell, without its hit.
    void blast();

    /// For a shot that does not fly(): its arrival, and its end.
    void land();

private:
    void leavePuff(const Arc& arc, Point since);

    Shooter _shooter;
    Ref<FightObj> _target;
    std::optional<BeAtk> _hit;
    Point _destination;
};

/// Puts a shot on `map` and starts it, unless it has no unit to aim at.
template <std::derived_from<FightBullet> Bullet>
void fireShot(Borrowed<Node> map, const typename Bullet::Options& options) {
    if (!options.target.unit.expired()) put<Bullet>(map, options)->start();
}

}  // namespace ovri
