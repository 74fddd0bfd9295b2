/*
 * Sizes and places a bar at the edge of a window over larger content, then fades it on request. A
 * new placement stops a running fade first.
 */
#include "widgets/ScrollBar.h"

#include <algorithm>

namespace ovri {
namespace {

constexpr double BAR_OPACITY = 128;
constexpr double RIGHT_FADE_TIME = 0.3, BOTTOM_FADE_TIME = 1.5;

}  // namespace

ScrollBar::ScrollBar(const String& file, Edge edge) : Picture({.file = file, .stretch = true}), _edge(edge) {
    setAnchor(BOTTOM_LEFT);
    setVisible(false);
}

void ScrollBar::follow(const Rect& window, const Rect& content) {
    const bool upright = _edge == Edge::Right;
    const double shown = upright ? window.height : window.width;
    const double whole = upright ? content.height : content.width;
    stopAll();
    setOpacity(BAR_OPACITY);
    setVisible(whole > shown);
    if (!visible()) return;

    const double thickness = upright ? naturalSize().width : naturalSize().height;
    const double length = std::max(shown * shown / whole, thickness);
    // Needs whole above shown, which the return above ensures. With 100 of 400 shown and a thin
    // bar, length is 25, so an offset of 300 moves it 75, to the far end.
    const Point way = (window.origin() - content.origin()) * ((shown - length) / (whole - shown));
    setSize(upright ? Size{thickness, length} : Size{length, thickness});
    setPosition(window.origin() + (upright ? Point{window.width - thickness, way.y} : Point{way.x, 0}));
}

void ScrollBar::fadeAway() {
    run(sequence({fadeOut(_edge == Edge::Right ? RIGHT_FADE_TIME : BOTTOM_FADE_TIME), hide()}));
}

}  // namespace ovri
