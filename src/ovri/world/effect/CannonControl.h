#pragma once

#include "engine/node.h"

namespace ovri {

/// The steady shelling of an attacked tile: one explosion after the other, for as long as the node lasts.
class CannonControl : public Node {
public:
    using Node::Node;

    void start(int radius = 30, Point centre = {});
};

}  // namespace ovri
