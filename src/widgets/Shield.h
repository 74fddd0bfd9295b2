#pragma once

#include "engine/holed.h"
#include "engine/node.h"

namespace ovri {

/// Covers the screen and takes every touch, but those that begin inside its hole. It belongs on a layer, at (0, 0).
class Shield : public Node, public Holed {
public:
    static constexpr double HALF_DARK = 128;

    struct Options {
        double dim = HALF_DARK;  // 0 shows nothing
        String shape;            // a picture that is cut out of the dark
        Point centre;            // of the hole, on the screen
        Size hole;               // a side of 0 follows the shape
        PLACE
        TouchHandler filter;                  // decides in place of the hole, and hears the touches that it claims
        std::function<bool(Point)> isOpenAt;  // where the filter lets touches through; nowhere unless given
    };

    explicit Shield(const Options& options);

    bool inHole(Point at) const;
    bool isOpenAt(Point at) const override { return _isOpenAt(at); }

private:
    Rect _hole;
    std::function<bool(Point)> _isOpenAt;
};

}  // namespace ovri
