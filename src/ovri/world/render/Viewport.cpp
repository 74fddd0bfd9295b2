/*
 * Keeps the camera inside the scene. A new focus is first held half a view from the edges, and the
 * view is then laid around it and held inside once more, so the view's size and the scene's must
 * be known before the focus is set.
 */
#include "ovri/world/render/Viewport.h"

#include <utility>

namespace ovri {
namespace {

/// Unlike std::clamp it allows `high` below `low`, and then gives `high`.
double within(double value, double low, double high) {
    return std::min(std::max(value, low), high);
}

}  // namespace

Rect Viewport::sceneRect() const {
    return {_viewRect.x / _scale, _viewRect.y / _scale, _viewRect.width / _scale, _viewRect.height / _scale};
}

void Viewport::setScale(double scale, Focus focus) {
    const double before = std::exchange(_scale, scale);
    // From scale 1 to 2 a focus at 500 moves to 1000. It is held inside _maxRect as that stands,
    // which therefore has to be in the new scale already.
    if (scale != before && focus == Focus::Follows) setFocusPoint(_focusPoint / before * scale);
}

void Viewport::setFocusPoint(Point focus) {
    const Point half = _viewRect.size().centre();
    _focusPoint = {within(focus.x, half.x, _maxRect.width - half.x), within(focus.y, half.y, _maxRect.height - half.y)};
    setViewRect({_focusPoint.x - half.x, _focusPoint.y - half.y, _viewRect.width, _viewRect.height});
}

void Viewport::setViewRect(const Rect& view) {
    _viewRect = {within(view.x, _maxRect.x, _maxRect.right() - view.width),
                 within(view.y, _maxRect.y, _maxRect.top() - view.height), view.width, view.height};
}

}  // namespace ovri
