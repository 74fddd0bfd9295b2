/*
 * Prints geometry and colours readably in failed expectations and compares places with a small
 * tolerance. GoogleTest finds each PrintTo() through the namespace of its argument, so they must
 * stay in ovri beside the types.
 */
#include "tests/support/matchers.h"

namespace ovri {
namespace {

// Allowed for each field on its own: 10.0000005 passes for 10, 10.00001 does not.
constexpr double ROUNDING = 1e-6;

template <class T>
auto fieldNear(const char* name, double T::*field, const T& expected) {
    return testing::Field(name, field, testing::DoubleNear(expected.*field, ROUNDING));
}

}  // namespace

void PrintTo(const Point& point, std::ostream* out) {
    *out << "(" << point.x << ", " << point.y << ")";
}

void PrintTo(const Size& size, std::ostream* out) {
    *out << size.width << " x " << size.height;
}

void PrintTo(const Rect& rect, std::ostream* out) {
    *out << rect.width << " x " << rect.height << " at (" << rect.x << ", " << rect.y << ")";
}

// The unary plus makes a component of a character type print as a number.
void PrintTo(const Colour& colour, std::ostream* out) {
    *out << "rgb(" << +colour.r << ", " << +colour.g << ", " << +colour.b << ")";
}

testing::Matcher<Point> isNear(Point expected) {
    return AllOf(fieldNear("x", &Point::x, expected), fieldNear("y", &Point::y, expected));
}

testing::Matcher<Rect> isNear(const Rect& expected) {
    return AllOf(fieldNear("x", &Rect::x, expected), fieldNear("y", &Rect::y, expected),
                 fieldNear("width", &Rect::width, expected), fieldNear("height", &Rect::height, expected));
}

}  // namespace ovri
