/*
 * Works out unions and overlaps of rectangles, and the bounds and inverse of affine maps, as new
 * values that leave the operands unchanged.
 */
#include "engine/geometry.h"

#include <algorithm>

namespace ovri {

Rect Rect::united(const Rect& other) const {
    const double left = std::min(x, other.x), bottom = std::min(y, other.y);
    return {left, bottom, std::max(right(), other.right()) - left, std::max(top(), other.top()) - bottom};
}

Rect Rect::intersected(const Rect& other) const {
    const double left = std::max(x, other.x), bottom = std::max(y, other.y);
    // Without the zero, rectangles that lie apart would get a negative width or height.
    return {left, bottom, std::max(0.0, std::min(right(), other.right()) - left),
            std::max(0.0, std::min(top(), other.top()) - bottom)};
}

Rect Transform::bounds(const Rect& rect) const {
    const Point corner = (*this)(rect.origin());
    // Negative parts of the mapped edges move the lower left corner: a 2 by 1 rectangle at the
    // origin under (0, 1, -1, 0, 0, 0) spans x from -1 to 0 and y from 0 to 2.
    const Point along{a * rect.width, b * rect.width}, up{c * rect.height, d * rect.height};
    return {corner.x + std::min(along.x, 0.0) + std::min(up.x, 0.0),
            corner.y + std::min(along.y, 0.0) + std::min(up.y, 0.0), std::abs(along.x) + std::abs(up.x),
            std::abs(along.y) + std::abs(up.y)};
}

Transform Transform::inverted() const {
    const double det = a * d - b * c;
    if (det == 0) return {0, 0, 0, 0, 0, 0};
    return {d / det, -b / det, -c / det, a / det, (c * ty - d * tx) / det, (b * tx - a * ty) / det};
}

}  // namespace ovri
