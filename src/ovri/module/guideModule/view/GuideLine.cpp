/*
 * Lays a row of arrow pictures from one point to another and keeps shifting them by less than one
 * width, so that they seem to flow; a new call first clears the old row.
 */
#include "ovri/module/guideModule/view/GuideLine.h"

#include <cmath>
#include <numbers>

namespace ovri {

void GuideLine::updateData(Point from, Point to) {
    const Point way = to - from;
    // A way 95.5 long gives ceil(95 / 20) + 1 = 6 segments.
    const auto count = static_cast<std::size_t>(std::ceil(std::floor(way.length()) / LINE_W)) + 1;
    clear();
    setPosition(from);
    setRotation(-std::atan2(way.y, way.x) * 180 / std::numbers::pi);
    for (std::size_t i = 0; i < count; ++i) {
        _segments.push_back(
            put<Picture>(*this, {.file = "image/guide/guide_line.png", .x = LINE_W * i, .anchor = CENTER_LEFT}));
    }
    every("move", 0.05, [this](const Tick& tick) {
        const double shift = std::fmod(tick.count, LINE_W);
        for (std::size_t i = 0; i < _segments.size(); ++i) _segments[i]->setX(LINE_W * i + shift);
    });
}

void GuideLine::clear() {
    cancel("move");
    for (const auto& segment : std::exchange(_segments, {})) segment->remove();
}

}  // namespace ovri
