#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/action.h"
#include "engine/geometry.h"
#include "engine/owner.h"
#include "engine/touch.h"

/// The middle of every Options struct: own fields stand before it, callbacks after it.
/// put() applies position, anchor and z; width and height (0: as the content needs) are the constructor's business.
#define PLACE                      \
    double x = 0;                  \
    double y = 0;                  \
    std::optional<double> fromTop; \
    double width = 0;              \
    double height = 0;             \
    std::optional<Point> anchor;   \
    double z = 0;

namespace ovri {

class Painter;
class Stage;

/// Where and how a node is drawn, after its ancestors have had their say.
struct Paint {
    Transform toWorld;  // from the node's own box, whose lower left corner is (0, 0)
    Colour colour;
    double opacity = OPAQUE;
};

/// One element of the scene graph: a box with a place in its parent, children, actions and touch handlers.
/// It lives while its parent or any Ref holds it. All of it may be used from the constructor of a derived class.
class Node : public Owner, public std::enable_shared_from_this<Node> {
public:
    struct Options {
        String name;
        PLACE
    };

    Node();
    explicit Node(const Options& options);
    ~Node() override;

    // The tree

    /// A child that has a parent moves here, without events and with its actions running.
    void add(Ref<Node> child);
    void add(Ref<Node> child, double z);
    /// Leaves the parent for a while: actions and updates of the subtree pause.
    void detach();
    /// Leaves the parent for good: actions and updates of the subtree end, without their end callbacks.
    void remove();
    void removeChildren();
    /// Removes the node and ends the listeners, timers and bindings of the whole subtree.
    void dispose() override;
    /// Moves to another parent and keeps its place on the screen.
    void moveKeepingPlace(Node& parent);

    Node* parent() const { return _parent; }
    /// In the order of drawing. Copy the list to change the tree while walking it.
    const std::vector<Ref<Node>>& children() const;
    /// Calls `function` for this node and all its descendants, which it may change.
    void forTree(const std::function<void(Node&)>& function);
    /// The first descendant of that name.
    Node* find(std::string_view name) const;
    bool inScene() const { return _stage != nullptr; }

    const String& name() const { return _name; }
    void setName(String name) { _name = std::move(name); }
    Int64 tag = 0;

    /// Equal z keeps the order of adding; children below 0 lie behind the parent's own picture.
    double z() const { return _z; }
    void setZ(double z);

    // The place. Position is where the anchor lies, counted from the lower left corner of the parent's box.

    Point position() const { return _position; }
    double x() const { return position().x; }
    double y() const { return position().y; }
    void setPosition(Point position);
    void setX(double value) { setPosition({value, y()}); }
    void setY(double value) { setPosition({x(), value}); }

    /// A fraction of the size; the pivot of scale, rotation and skew.
    Point anchor() const { return _anchor; }
    void setAnchor(Point anchor);
    /// The position then means the lower left corner.
    void setIgnoreAnchor(bool ignore);

    Size size() const { return _size; }
    double width() const { return size().width; }
    double height() const { return size().height; }
    virtual void setSize(Size size);

    double scaleX() const { return _scale.x; }
    double scaleY() const { return _scale.y; }
    void setScale(double scale) { setScale(scale, scale); }
    void setScale(double scaleX, double scaleY);
    double rotation() const { return _rotation; }
    void setRotation(double degrees);
    void setSkew(double degreesX, double degreesY);

    Transform toParent() const {
        return {_shape.a, _shape.b, _shape.c, _shape.d, _shape.tx + _position.x, _shape.ty + _position.y};
    }
    Transform worldTransform() const;
    Point toWorld(Point local) const;
    Point toLocal(Point world) const;
    /// Like toLocal, but counted from the anchor.
    Point toAnchored(Point world) const;
    /// The own rectangle in the parent.
    Rect box() const;
    /// The world rectangle around the own box and all visible descendants, as far as their clips show them.
    Rect worldBox() const;

    // The look

    bool visible() const { return _visible; }
    void setVisible(bool visible);
    /// In the scene, and visible with all its ancestors.
    bool shown() const;
    double opacity() const { return _opacity; }
    void setOpacity(double opacity);
    Colour colour() const { return _colour; }
    void setColour(Colour colour);
    /// Whether opacity and colour pass to the children; off unless set.
    void setCascade(bool cascade);
    /// Cuts the children, and their touches, to a rectangle in the node's own coordinates.
    void setClip(std::optional<Rect> clip);
    const std::optional<Rect>& clip() const { return _clip; }

    /// Filters act on the node's own picture, so here they do nothing; see setGray() and setTint() in picture.h.
    virtual void applyGray(bool /*gray*/) {}
    virtual void applyTint(double /*r*/, double /*g*/, double /*b*/) {}
    /// Called by setGray(): a control that is grey takes no touches.
    virtual void disableForGray(bool /*gray*/) {}

    /// The text that the node itself shows to the player, for scripts and tests.
    virtual String shownText() const { return {}; }

    // Change over time

    /// The first step comes with the next actions of the loop and has time 0.
    ActionId run(const Action& action);
    /// Stopping leaves the node as it is and calls nothing.
    void stop(ActionId id);
    void stopAll();
    void stopTree();
    bool running(ActionId id) const;
    bool hasActions() const;
    /// Called with dt in every frame that the node is in the scene, after all actions. An empty function ends it.
    void onUpdate(std::function<void(double)> function);

    // Touch

    /// Sets the handler and switches touch on.
    void onTouch(TouchHandler handler);
    void onTouches(FingersHandler handler);
    /// Switching off cancels the touch that the node holds. On without a handler, a node claims every touch.
    void setTouchEnabled(bool enabled);
    bool touchEnabled() const { return _touchEnabled; }
    /// Whether a claimed touch is kept from the nodes behind; on unless set.
    void setSwallow(bool swallow) { _swallow = swallow; }
    /// Marks a scroll or page view: controls inside it never swallow a touch from it or its rows.
    void setScrolls(bool scrolls) { _scrolls = scrolls; }

protected:
    /// Draws the node's own picture. It must not change the tree.
    virtual void paint(Painter& /*painter*/, const Paint& /*how*/) {}
    /// Something that paint() shows has changed. A frame in which nobody says so is not drawn.
    void invalidate();

    virtual void onChildAdded() {}
    virtual void onEnter() {}
    /// For every node of a subtree that leaves the scene.
    virtual void onExit() {}
    /// For every node of a subtree that is removed for good.
    virtual void onCleanup() {}

private:
    friend class Attention;
    friend class Stage;
    friend class TouchRouter;
    friend struct NodeTask;
    struct Activity;

    Activity& activity();
    Ref<Node> unlink();
    void followParent();
    void cleanUp();
    void updateShape();
    std::optional<Rect> extent(const Transform& toWorld) const;

    template <class T>
    bool change(T& property, const T& value);

    // What drawing reads stands together, first.
    bool _visible = true;
    bool _cascade = false;
    bool _ignoreAnchor = false;
    mutable bool _unsorted = false;
    Colour _colour;
    double _opacity = OPAQUE;
    double _z = 0;
    Point _position;
    Size _size;
    Transform _shape;  // all of toParent() but the position
    mutable std::vector<Ref<Node>> _children;
    std::optional<Rect> _clip;

    Point _anchor;
    Point _scale{1, 1};
    Point _skew;
    double _rotation = 0;
    Node* _parent = nullptr;
    Stage* _stage = nullptr;  // while in the scene
    UInt64 _arrival = 0;      // among the parent's children
    UInt64 _arrivals = 0;
    bool _touchEnabled = false;
    bool _swallow = true;
    bool _scrolls = false;
    String _name;
    std::unique_ptr<Activity> _activity;  // most nodes only stand there
};

/// Lets a node give out further Refs to itself.
Ref<Node> hold(Node* made);

/// The layer of that id, made when first asked for. Layers are drawn in the order of their ids and never removed.
Node& layer(int id);

/// The screen in design units.
Size screenSize();

/// The fields of PLACE that put() applies.
struct Placement {
    Point position;
    std::optional<double> fromTop;  // of the parent's box, or of the screen where the parent has no size
    std::optional<Point> anchor;
    double z = 0;

    void apply(Node& node, const Node* parent) const;
};

/// Makes and places a node that has no parent yet.
template <class T>
Ref<T> placed(const typename T::Options& options, const Node* parent = nullptr) {
    auto node = make<T>(options);
    Placement{{options.x, options.y}, options.fromTop, options.anchor, options.z}.apply(*node, parent);
    return node;
}

/// Makes a node, places it and adds it to `parent`.
///
///     put<Label>(root, {.text = name, .size = 20, .x = 60, .y = 90, .anchor = CENTER_LEFT});
template <class T>
Ref<T> put(Borrowed<Node> parent, const typename T::Options& options = {}) {
    auto node = placed<T>(options, &*parent);
    parent->add(node);
    return node;
}

/// A Ref to a node that is known by reference. Not from its constructor.
template <std::derived_from<Node> T>
Ref<T> refTo(T& node) {
    return std::static_pointer_cast<T>(node.shared_from_this());
}

}  // namespace ovri
