#pragma once

#include "engine/geometry.h"

namespace ovri {

/// Whether a zoom keeps the camera on the same place of the scene, or leaves its numbers as they are.
enum class Focus { Follows, Stays };

/// The camera: a focus, and the view around it, kept inside the scene. All in scaled pixels.
class Viewport {
public:
    Point focusPoint() const { return _focusPoint; }
    const Rect& viewRect() const { return _viewRect; }
    double scale() const { return _scale; }
    /// The view in unscaled scene pixels.
    Rect sceneRect() const;

    void setScale(double scale, Focus focus = Focus::Follows);
    /// A point too near the edge is taken half a view inside.
    void setFocusPoint(Point focus);
    /// A scene smaller than the view meets it at the top and on the right.
    void setViewRect(const Rect& view);
    /// The whole scene. The view follows with the next focus.
    void setMaxRect(const Rect& scene) { _maxRect = scene; }

private:
    Rect _viewRect;
    Rect _maxRect{0, 0, 90000, 60000};
    Point _focusPoint{500, 500};
    double _scale = 1;
};

}  // namespace ovri
