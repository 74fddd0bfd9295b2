#pragma once

#include <cmath>

#include "engine/types.h"

// Design units throughout: the origin is the lower left corner, y points up, angles are degrees, clockwise.

namespace ovri {

struct Point {
    double x = 0;
    double y = 0;

    constexpr Point operator+(Point other) const { return {x + other.x, y + other.y}; }
    constexpr Point operator-(Point other) const { return {x - other.x, y - other.y}; }
    constexpr Point operator-() const { return {-x, -y}; }
    constexpr Point operator*(double factor) const { return {x * factor, y * factor}; }
    constexpr Point operator/(double divisor) const { return {x / divisor, y / divisor}; }
    constexpr Point& operator+=(Point other) { return *this = *this + other; }
    constexpr Point& operator-=(Point other) { return *this = *this - other; }
    constexpr bool operator==(const Point&) const = default;

    double length() const { return std::hypot(x, y); }
};

// Anchors, as fractions of a node's size.
inline constexpr Point BOTTOM_LEFT{0, 0}, BOTTOM_CENTER{0.5, 0}, BOTTOM_RIGHT{1, 0};
inline constexpr Point CENTER_LEFT{0, 0.5}, CENTER{0.5, 0.5}, CENTER_RIGHT{1, 0.5};
inline constexpr Point TOP_LEFT{0, 1}, TOP_CENTER{0.5, 1}, TOP_RIGHT{1, 1};

struct Size {
    double width = 0;
    double height = 0;

    constexpr bool empty() const { return width <= 0 || height <= 0; }
    constexpr Point centre() const { return {width / 2, height / 2}; }
    constexpr Size operator*(double factor) const { return {width * factor, height * factor}; }
    constexpr bool operator==(const Size&) const = default;
};

struct Rect {
    double x = 0;
    double y = 0;
    double width = 0;
    double height = 0;

    constexpr double right() const { return x + width; }
    constexpr double top() const { return y + height; }
    constexpr Point origin() const { return {x, y}; }
    constexpr Size size() const { return {width, height}; }
    constexpr Point centre() const { return {x + width / 2, y + height / 2}; }
    constexpr bool empty() const { return size().empty(); }
    constexpr bool operator==(const Rect&) const = default;

    /// Edges count as inside, here and in intersects().
    constexpr bool contains(Point p) const { return p.x >= x && p.x <= right() && p.y >= y && p.y <= top(); }
    constexpr bool intersects(const Rect& other) const {
        return x <= other.right() && other.x <= right() && y <= other.top() && other.y <= top();
    }
    constexpr Rect grown(double margin) const {
        return {x - margin, y - margin, width + 2 * margin, height + 2 * margin};
    }
    Rect united(const Rect& other) const;
    /// Empty where the two do not meet.
    Rect intersected(const Rect& other) const;
};

/// An affine map: (x, y) goes to (a x + c y + tx, b x + d y + ty).
struct Transform {
    double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    constexpr Point operator()(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    /// First `inner`, then this.
    constexpr Transform operator*(const Transform& inner) const {
        const Point origin = (*this)({inner.tx, inner.ty});
        return {a * inner.a + c * inner.b,
                b * inner.a + d * inner.b,
                a * inner.c + c * inner.d,
                b * inner.c + d * inner.d,
                origin.x,
                origin.y};
    }
    /// Neither turned nor skewed.
    constexpr bool upright() const { return b == 0 && c == 0; }
    /// The smallest upright rectangle around the mapped one.
    Rect bounds(const Rect& rect) const;
    /// A map that flattens everything has no inverse: the result then takes every point to the origin.
    Transform inverted() const;
};

struct Colour {
    UInt8 r = 255;
    UInt8 g = 255;
    UInt8 b = 255;

    constexpr bool operator==(const Colour&) const = default;
};

/// rgb(0xffd249)
constexpr Colour rgb(UInt32 hex) {
    return {static_cast<UInt8>(hex >> 16), static_cast<UInt8>(hex >> 8), static_cast<UInt8>(hex)};
}

inline constexpr Colour WHITE = rgb(0xffffff), BLACK = rgb(0x000000);
inline constexpr double OPAQUE = 255;

}  // namespace ovri
