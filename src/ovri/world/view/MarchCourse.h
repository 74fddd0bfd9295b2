#pragma once

#include "engine/geometry.h"
#include "ovri/util/TimeLeft.h"

namespace ovri {

struct WorldMarch;

/// The straight way of a march over the map on show, in scene pixels. How far it has come is read from the clock, so
/// no stall makes it lag. The way ends when the battle at the target begins.
class MarchCourse {
public:
    explicit MarchCourse(const WorldMarch& march);

    /// The last seconds of the march, which are not part of its way.
    static int battleTime(const WorldMarch& march);

    Point start() const { return _start; }
    /// One pixel long.
    Point direction() const { return _direction; }
    /// In degrees against the clock.
    double heading() const { return _heading; }
    double length() const { return _length; }
    /// From 0 to the length.
    double travelled() const;
    Point pointAt(double distance) const { return _start + _direction * distance; }
    /// The distances from the start between which the endless line lies in the area. The first is the greater if it
    /// misses.
    std::pair<double, double> stretchIn(const Rect& area) const;

private:
    Point _start, _direction;
    double _heading = 0;
    double _length = 0;
    double _duration = 0;
    TimeLeft _left;
    std::optional<double> _pausedWith;  // seconds left
};

}  // namespace ovri
