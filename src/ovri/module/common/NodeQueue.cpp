/*
 * Stacks the held nodes upwards from the oldest and places all of them anew at each push: four
 * stand at y 50, 100, 150 and 200.
 */
#include "ovri/module/common/NodeQueue.h"

namespace ovri {

void NodeQueue::push(Ref<Node> node) {
    constexpr double INDENT = 15, PITCH = 50;
    add(node);
    _nodes.push_back(std::move(node));
    if (_nodes.size() > LENGTH) {
        _nodes.front()->dispose();
        _nodes.pop_front();
    }
    for (double y = PITCH; const auto& held : _nodes) held->setPosition({INDENT, std::exchange(y, y + PITCH)});
}

}  // namespace ovri
