#pragma once

#include <gmock/gmock.h>

#include "engine/geometry.h"
#include "engine/types.h"

namespace ovri {

// How a failed test writes places and colours, and how it compares them.

void PrintTo(const Point& point, std::ostream* out);
void PrintTo(const Size& size, std::ostream* out);
void PrintTo(const Rect& rect, std::ostream* out);
void PrintTo(const Colour& colour, std::ostream* out);

/// Equal but for rounding: EXPECT_THAT(node->position(), isNear(Point{10, 20})).
testing::Matcher<Point> isNear(Point expected);
testing::Matcher<Rect> isNear(const Rect& expected);
inline testing::Matcher<Point> IsAt(double x, double y) {
    return isNear(Point{x, y});
}

}  // namespace ovri
