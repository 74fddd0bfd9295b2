#pragma once

#include <numbers>

#include "engine/geometry.h"

// Directions of shots and flights. Unlike the rotation of a node, these degrees count against the clock, from the
// positive x axis.

namespace ovri {

constexpr double angleToRadian(double degrees) {
    return degrees * std::numbers::pi / 180;
}

constexpr double radianToAngle(double radians) {
    return radians * 180 / std::numbers::pi;
}

enum class AngleUnit { Degrees, Radians };

/// The direction from one point to another, from -180 to 180 degrees.
double getAngleOrRadian(Point from, Point to, AngleUnit unit = AngleUnit::Degrees);

Point getRotationPoint(double degrees, Point point, Point pivot = {});
Point getPointByDistanceAndAngle(Point from, double degrees, double distance);

/// Somewhere within `radius` of `base`, more often near the middle.
Point getRandomPt(int radius, Point base = {});

struct MovedPoint {
    Point point;
    double distance = 0;
};

/// Moves `start` towards the origin, and past it if need be, by its distance from `end` and `further` more.
/// The origin itself has no such direction and stays.
MovedPoint getPointByLen(Point start, double further, Point end = {});

}  // namespace ovri
