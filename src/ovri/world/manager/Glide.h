#pragma once

#include <optional>

#include "engine/geometry.h"

namespace ovri {

/// The camera's way on after a flick: straight ahead, and slower by the same amount in each frame.
class Glide {
public:
    /// Speeds are in pixels a frame.
    struct Rule {
        double least;     // that one axis must reach for a glide to start
        double most;      // of each axis
        double slowDown;  // of the faster axis; the other keeps its share, so that both stop together
    };

    /// Nothing if the flick was too slow.
    static std::optional<Glide> after(Point flick, const Rule& rule);

    /// This frame's move.
    Point step();
    bool over() const { return _speed <= 0; }

private:
    Point _direction;  // 1 or -1 on the faster axis
    double _speed = 0;
    double _slowDown = 0;
};

}  // namespace ovri
