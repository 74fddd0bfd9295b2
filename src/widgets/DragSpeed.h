#pragma once

#include "engine/geometry.h"

namespace ovri {

/// How fast a finger drags, in units a frame. A mouse reports many small moves in a frame and a touch screen a few
/// large ones; summed by the frame, both fling alike.
class DragSpeed {
public:
    void add(Point way);
    /// Nothing for a finger that has come to rest.
    Point atRelease() const;

private:
    Point _latest;
    Point _before;
    UInt64 _frame = 0;
};

}  // namespace ovri
