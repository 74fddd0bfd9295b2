#include "engine/node.h"

#include <algorithm>
#include <numbers>

#include "engine/belongings.h"
#include "engine/log.h"
#include "engine/stage.h"

namespace ovri {
namespace {

double radians(double degrees) {
    return degrees * std::numbers::pi / 180;
}

/// Exact at right angles, so that a node which has come full circle is upright again.
Transform turned(double degrees) {
    if (degrees == 0) return {};
    double sine = std::sin(radians(degrees)), cosine = std::cos(radians(degrees));
    if (std::fmod(degrees, 90) == 0) {
        sine = std::round(sine);
        cosine = std::round(cosine);
    }
    return {cosine, -sine, sine, cosine};
}

Transform skewed(Point degrees) {
    if (degrees == Point{}) return {};
    return {1, std::tan(radians(degrees.y)), std::tan(radians(degrees.x)), 1};
}

Point anchorPoint(const Node& node) {
    return {node.anchor().x * node.width(), node.anchor().y * node.height()};
}

Rect ownRect(const Node& node) {
    return {0, 0, node.width(), node.height()};
}

void include(std::optional<Rect>& all, const std::optional<Rect>& part) {
    if (part) all = all ? all->united(*part) : *part;
}

}  // namespace

Node::Node() = default;

Node::Node(const Options& options) : _size{options.width, options.height}, _name(options.name) {}

Node::~Node() {
    stopAll();
    onUpdate({});
    for (const Ref<Node>& child : _children) child->_parent = nullptr;
}

Node::Activity& Node::activity() {
    if (!_activity) _activity = std::make_unique<Activity>();
    return *_activity;
}

// The tree

Ref<Node> hold(Node* made) {
    return Ref<Node>(made, bury);
}

void Node::add(Ref<Node> child) {
    if (!child) throw Error("an empty node cannot be added");
    for (const Node* ancestor = this; ancestor; ancestor = ancestor->_parent) {
        if (ancestor == child.get()) throw Error("a node cannot be added to its own subtree");
    }
    child->unlink();
    child->_parent = this;
    child->_arrival = ++_arrivals;
    if (!_children.empty() && child->_z < _children.back()->_z) _unsorted = true;
    _children.push_back(child);
    child->followParent();
    child->invalidate();
    onChildAdded();
}

void Node::add(Ref<Node> child, double z) {
    if (child) child->setZ(z);
    add(std::move(child));
}

/// The result may be the last Ref to this node.
Ref<Node> Node::unlink() {
    if (!_parent) return nullptr;
    invalidate();
    auto& siblings = std::exchange(_parent, nullptr)->_children;
    const auto place = std::ranges::find(siblings, this, &Ref<Node>::get);
    Ref<Node> self = std::move(*place);
    siblings.erase(place);
    return self;
}

/// Enters or leaves the scene, to be where the parent is. Handlers may change the tree meanwhile: each node looks at
/// its parent anew when its turn comes.
void Node::followParent() {
    Stage* const stage = _parent ? _parent->_stage : nullptr;
    if (stage == _stage || (_stage && this == &_stage->root())) return;
    if (_stage && _touchEnabled) _stage->touches().cancel(*this);
    _stage = stage;
    if (_stage && _activity) {
        for (const Ref<NodeTask>& action : _activity->actions) _stage->enlist(action);
        if (_activity->update) _stage->enlist(_activity->update);
    }
    guarded([this] { _stage ? onEnter() : onExit(); });
    for (const Ref<Node>& child : std::vector(children())) child->followParent();
}

void Node::cleanUp() {
    forTree([](Node& node) {
        node.stopAll();
        node.onUpdate({});
        guarded([&] { node.onCleanup(); });
    });
}

void Node::detach() {
    const Ref<Node> self = unlink();
    followParent();
}

void Node::remove() {
    const Ref<Node> self = unlink();
    followParent();
    cleanUp();
}

void Node::removeChildren() {
    if (_children.empty()) return;
    invalidate();
    children();  // they leave in the order of drawing
    const auto leaving = std::exchange(_children, {});
    for (const Ref<Node>& child : leaving) child->_parent = nullptr;
    for (const Ref<Node>& child : leaving) {
        if (!child->_parent) child->remove();
    }
}

void Node::dispose() {
    const Ref<Node> self = weak_from_this().lock();
    remove();
    forTree([](Node& node) { node.Owner::dispose(); });
}

void Node::moveKeepingPlace(Node& parent) {
    const Point world = _parent ? _parent->toWorld(_position) : _position;
    setPosition(parent.toLocal(world));
    parent.add(shared_from_this());
}

const std::vector<Ref<Node>>& Node::children() const {
    if (std::exchange(_unsorted, false)) {
        std::ranges::sort(_children, {}, [](const Ref<Node>& child) { return std::pair(child->_z, child->_arrival); });
    }
    return _children;
}

void Node::forTree(const std::function<void(Node&)>& function) {
    function(*this);
    for (const Ref<Node>& child : std::vector(children())) {
        if (child->_parent == this) child->forTree(function);
    }
}

Node* Node::find(std::string_view name) const {
    for (const Ref<Node>& child : children()) {
        if (Node* found = child->_name == name ? child.get() : child->find(name)) return found;
    }
    return nullptr;
}

void Node::setZ(double z) {
    if (z == _z || std::isnan(z)) return;
    _z = z;
    if (!_parent) return;
    _arrival = ++_parent->_arrivals;
    _parent->_unsorted = true;
    invalidate();
}

// The place

/// True if the value is new.
template <class T>
bool Node::change(T& property, const T& value) {
    if (property == value) return false;
    property = value;
    invalidate();
    return true;
}

void Node::updateShape() {
    _shape = turned(_rotation) * Transform{_scale.x, 0, 0, _scale.y} * skewed(_skew);
    const Point pivot = anchorPoint(*this);
    const Point shift = (_ignoreAnchor ? pivot : Point{}) - _shape(pivot);
    _shape.tx = shift.x;
    _shape.ty = shift.y;
}

void Node::setPosition(Point position) {
    change(_position, position);
}

void Node::setAnchor(Point anchor) {
    if (change(_anchor, anchor)) updateShape();
}

void Node::setIgnoreAnchor(bool ignore) {
    if (change(_ignoreAnchor, ignore)) updateShape();
}

void Node::setSize(Size size) {
    if (change(_size, size)) updateShape();
}

void Node::setScale(double scaleX, double scaleY) {
    if (change(_scale, {scaleX, scaleY})) updateShape();
}

void Node::setRotation(double degrees) {
    if (change(_rotation, degrees)) updateShape();
}

void Node::setSkew(double degreesX, double degreesY) {
    if (change(_skew, {degreesX, degreesY})) updateShape();
}

Transform Node::worldTransform() const {
    return _parent ? _parent->worldTransform() * toParent() : toParent();
}

Point Node::toWorld(Point local) const {
    return worldTransform()(local);
}

Point Node::toLocal(Point world) const {
    return worldTransform().inverted()(world);
}

Point Node::toAnchored(Point world) const {
    return toLocal(world) - anchorPoint(*this);
}

Rect Node::box() const {
    return toParent().bounds(ownRect(*this));
}

Rect Node::worldBox() const {
    const Transform toWorld = worldTransform();
    return extent(toWorld).value_or(Rect{toWorld.tx, toWorld.ty});
}

/// Nothing where neither the node nor a visible descendant has a size.
std::optional<Rect> Node::extent(const Transform& toWorld) const {
    std::optional<Rect> all;
    for (const Ref<Node>& child : _children) {
        if (!child->_visible) continue;
        std::optional<Rect> part = child->extent(toWorld * child->toParent());
        if (part && _clip) {
            part = part->intersected(toWorld.bounds(*_clip));
            if (part->empty()) continue;
        }
        include(all, part);
    }
    if (_size != Size{}) include(all, toWorld.bounds(ownRect(*this)));
    return all;
}

// The look

void Node::invalidate() {
    if (_stage && !_stage->dirty() && shown()) _stage->invalidate();
}

void Node::setVisible(bool visible) {
    if (visible == _visible) return;
    invalidate();  // only one of the two finds the node shown
    _visible = visible;
    invalidate();
}

bool Node::shown() const {
    for (const Node* node = this; node; node = node->_parent) {
        if (!node->_visible) return false;
    }
    return inScene();
}

void Node::setOpacity(double opacity) {
    change(_opacity, std::clamp(opacity, 0.0, OPAQUE));
}

void Node::setColour(Colour colour) {
    change(_colour, colour);
}

void Node::setCascade(bool cascade) {
    change(_cascade, cascade);
}

void Node::setClip(std::optional<Rect> clip) {
    change(_clip, clip);
}

// Change over time

ActionId Node::run(const Action& action) {
    const auto task = std::make_shared<NodeTask>(NodeTask{this, ActionId{++activity().runs}, performer(action)});
    _activity->actions.push_back(task);
    if (_stage) _stage->enlist(task);
    return task->id;
}

void Node::stop(ActionId id) {
    if (running(id)) (*std::ranges::find(_activity->actions, id, &NodeTask::id))->end();
}

void Node::stopAll() {
    while (hasActions()) _activity->actions.front()->end();
}

void Node::stopTree() {
    forTree([](Node& node) { node.stopAll(); });
}

bool Node::running(ActionId id) const {
    return _activity && std::ranges::count(_activity->actions, id, &NodeTask::id) > 0;
}

bool Node::hasActions() const {
    return _activity && !_activity->actions.empty();
}

void Node::onUpdate(std::function<void(double)> function) {
    if (_activity && _activity->update) _activity->update->end();
    if (!function) return;
    auto advance = [function = std::move(function)](NodeTask&, double dt) { function(dt); };
    activity().update = std::make_shared<NodeTask>(NodeTask{.node = this, .advance = std::move(advance)});
    if (_stage) _stage->enlist(_activity->update);
}

// Touch

void Node::onTouch(TouchHandler handler) {
    activity().touchHandler = handler ? std::make_shared<TouchHandler>(std::move(handler)) : nullptr;
    _activity->fingersHandler.reset();
    setTouchEnabled(true);
}

void Node::onTouches(FingersHandler handler) {
    activity().fingersHandler = handler ? std::make_shared<FingersHandler>(std::move(handler)) : nullptr;
    _activity->touchHandler.reset();
    setTouchEnabled(true);
}

void Node::setTouchEnabled(bool enabled) {
    _touchEnabled = enabled;
    if (!enabled && _stage) _stage->touches().cancel(*this);
}

void Placement::apply(Node& node, const Node* parent) const {
    if (anchor) node.setAnchor(*anchor);
    node.setPosition(position);
    if (fromTop) node.setY((parent && parent->height() > 0 ? parent->height() : screenSize().height) - *fromTop);
    node.setZ(z);
}

}  // namespace ovri
