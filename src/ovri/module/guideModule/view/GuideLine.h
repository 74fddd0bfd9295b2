#pragma once  // No screen uses this.

#include "engine/picture.h"

namespace ovri {

/// A line of arrows that flows from one place to another.
class GuideLine : public Node {
public:
    void updateData(Point from, Point to);
    void clear();

private:
    static constexpr double LINE_W = 20;

    std::vector<Ref<Picture>> _segments;
};

}  // namespace ovri
