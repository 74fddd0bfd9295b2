#include "engine/stage.h"

#include <algorithm>

#include "engine/log.h"

namespace ovri {

void NodeTask::end() {
    if (!node) return;
    Node::Activity& activity = *std::exchange(node, nullptr)->_activity;
    // This object may die with the last statement.
    if (id == ActionId::None) return activity.update.reset();
    const auto place = std::ranges::find(activity.actions, this, &Ref<NodeTask>::get);
    const Ref<NodeTask> self = std::move(*place);
    activity.actions.erase(place);
}

UInt32& NodeTask::takeovers(Property property) const {
    return node->_activity->takeovers[static_cast<std::size_t>(property)];
}

Stage::Stage(Size screen) : _screen(screen) {
    _root._stage = this;
}

Node& Stage::layer(int id) {
    Ref<Node>& layer = _layers[id];
    if (!layer) layer = make<Node>();
    if (!layer->parent()) _root.add(layer, id);
    return *layer;
}

void Stage::setScreenSize(Size size) {
    _screen = size;
    invalidate();
}

void Stage::enlist(const Ref<NodeTask>& task) {
    if (!std::exchange(task->listed, true)) (task->id == ActionId::None ? _updates : _actions).add(task);
}

void Stage::advance(double dt) {
    const auto turn = [dt](NodeTask& task) {
        if (task.active()) guarded([&] { task.advance(task, dt); });
        return task.listed = task.active();
    };
    _actions.round(turn);
    _updates.round(turn);
}

void Stage::clear() {
    _touches.forgetAll();
    _root.forTree([this](Node& node) {
        if (&node != &_root) node._stage = nullptr;
    });
    _root.stopAll();
    _root.onUpdate({});
    for (const Ref<Node>& child : std::exchange(_root._children, {})) child->_parent = nullptr;
    _layers.clear();
    advance(0);  // nothing is active any more, so this only empties the lists
}

Node& layer(int id) {
    return stage().layer(id);
}

Size screenSize() {
    return stage().screenSize();
}

}  // namespace ovri
