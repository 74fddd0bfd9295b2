#pragma once

#include "engine/picture.h"

namespace ovri {

/// The thin bar at the edge of a scroll view that tells, during a drag, which part of the content shows.
class ScrollBar : public Picture {
public:
    enum class Edge { Right, Bottom };

    ScrollBar(const String& file, Edge edge);

    /// Both rectangles are in the view's coordinates. Content that fits the window shows no bar.
    void follow(const Rect& window, const Rect& content);
    void fadeAway();

private:
    Edge _edge;
};

}  // namespace ovri
