#pragma once  // No screen uses this; the gallery shows it.

#include <deque>

#include "engine/node.h"

namespace ovri {

/// The last few things that were pushed, such as lines of news, one above the other with the newest on top.
class NodeQueue : public Node {
public:
    static constexpr std::size_t LENGTH = 4;

    explicit NodeQueue(const Options& options) : Node(options) {}

    /// The oldest goes when there are too many.
    void push(Ref<Node> node);

private:
    std::deque<Ref<Node>> _nodes;
};

}  // namespace ovri
