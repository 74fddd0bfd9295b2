#pragma once

#include "engine/fields.h"
#include "engine/geometry.h"

namespace ovri {

/// A point as tables and events carry it, written [x, y] or {"x": x, "y": y}.
struct Spot : Point {
    constexpr Spot(Point point = {}) : Point(point) {}
    constexpr Spot(double across, double up) : Point{across, up} {}

    FIELDS(x, y)
};

}  // namespace ovri
