#pragma once  // No screen uses this; the gallery shows it.

#include "engine/node.h"

namespace ovri {

/// Two tanks and a squad that advance on the node's origin from one side, and fire at it until the node is disposed.
class GuideFightEffect : public Node {
public:
    using Node::Node;

    /// Clockwise from the lower right.
    enum class Side { LowerRight = 1, LowerLeft, UpperLeft, UpperRight };

    void setData(Side side);
};

}  // namespace ovri
