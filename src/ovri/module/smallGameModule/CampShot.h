#pragma once

#include "ovri/module/smallGameModule/CampUnit.h"

namespace ovri {

/// A shot in flight in the training camp. It keeps to the target at which it was fired.
class CampShot {
public:
    CampShot(Ref<CampUnit> shooter, Ref<CampUnit> target, Point from);

    const CampUnit& shooter() const { return *_shooter; }
    CampUnit& target() const { return *_target; }
    Point position() const { return _position; }
    /// Of the last step.
    Point way() const { return _position - _previous; }
    bool isOver() const { return _isOver; }

    /// Moves on by a step. True when it hits; it is over then.
    bool update();
    void end() { _isOver = true; }

private:
    /// Only the distance across counts.
    bool reachesTarget() const;

    Ref<CampUnit> _shooter, _target;
    Point _position, _previous, _velocity;
    double _bend = 0;  // what the commander's missiles gain in speed across
    bool _isOver = false;
};

}  // namespace ovri
