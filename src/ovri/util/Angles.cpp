/*
 * Computes directions, rotations and displacements of points in the plane, with getRotationPoint()
 * as the base of the polar helpers.
 */
#include "ovri/util/Angles.h"

#include "engine/loop.h"

namespace ovri {

double getAngleOrRadian(Point from, Point to, AngleUnit unit) {
    const double radians = std::atan2(to.y - from.y, to.x - from.x);
    return unit == AngleUnit::Radians ? radians : radianToAngle(radians);
}

Point getRotationPoint(double degrees, Point point, Point pivot) {
    const double cos = std::cos(angleToRadian(degrees)), sin = std::sin(angleToRadian(degrees));
    const Point arm = point - pivot;
    return pivot + Point{arm.x * cos - arm.y * sin, arm.x * sin + arm.y * cos};
}

Point getPointByDistanceAndAngle(Point from, double degrees, double distance) {
    // Turns an arm along the x axis: 90 degrees and a distance of 5 add (0, 5).
    return from + getRotationPoint(degrees, {distance, 0});
}

Point getRandomPt(int radius, Point base) {
    const double degrees = 360 * loop().randomFraction() - 180;
    // A negative radius counts as 0 and gives the base itself.
    return getPointByDistanceAndAngle(base, degrees, loop().random(0, std::max(radius, 0)));
}

MovedPoint getPointByLen(Point start, double further, Point end) {
    // Also keeps the division below from a length of zero.
    if (start == Point{}) return {};
    const double distance = (end - start).length() + further;
    // From (3, 4) with the end at the origin and 5 further, the distance is 10, twice the length
    // of start, which gives (-3, -4).
    return {start - start * (distance / start.length()), distance};
}

}  // namespace ovri
