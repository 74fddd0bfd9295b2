/*
 * Caps the velocity of a flick and turns it into camera moves that shrink evenly.
 */
#include "ovri/world/manager/Glide.h"

#include <algorithm>
#include <utility>

namespace ovri {

std::optional<Glide> Glide::after(Point flick, const Rule& rule) {
    const Point capped{std::clamp(flick.x, -rule.most, rule.most), std::clamp(flick.y, -rule.most, rule.most)};
    Glide glide;
    glide._speed = std::max(std::abs(capped.x), std::abs(capped.y));
    // over() also turns away a zero flick, which the division below could not take.
    if (glide.over() || glide._speed < rule.least) return std::nullopt;
    glide._direction = capped / glide._speed;
    glide._slowDown = rule.slowDown;
    return glide;
}

Point Glide::step() {
    // The move uses the old speed: from 10 with a slowDown of 4 come 10, 6 and 2, then over()
    // holds at -2.
    return _direction * std::exchange(_speed, _speed - _slowDown);
}

}  // namespace ovri
