#pragma once

#include <array>
#include <map>

#include "engine/node.h"
#include "engine/roster.h"
#include "engine/touchrouter.h"

// What stands behind Node. Only the engine includes this, and the driver, which looks behind the scenes.

namespace ovri {

/// Something that a node does in every frame: one run of an action, or its update function. The node holds it;
/// the stage lists it only while the node is in the scene, so what pauses costs nothing.
struct NodeTask {
    /// What only one action at a time may lead to a goal.
    enum class Property { Position, Scale, Opacity, Count };

    Node* node;                    // null once ended
    ActionId id = ActionId::None;  // None for the update function
    std::function<void(NodeTask&, double dt)> advance;
    bool listed = false;

    bool active() const { return node && node->inScene(); }
    void end();
    /// How many actions have taken over this property of the node so far; the last of them leads it.
    UInt32& takeovers(Property property) const;
};

/// The `advance` of a task that carries out the action once and then ends.
std::function<void(NodeTask&, double dt)> performer(const Action& action);

struct Node::Activity {
    std::vector<Ref<NodeTask>> actions;
    Ref<NodeTask> update;
    UInt32 runs = 0;
    std::array<UInt32, static_cast<std::size_t>(NodeTask::Property::Count)> takeovers{};
    // Shared with the call in progress, which may replace them.
    Ref<TouchHandler> touchHandler;
    Ref<FingersHandler> fingersHandler;
    double newSince = -HUGE_VAL;  // for what an answer has brought, see letSettle()
};

/// The scene of one engine: its root and layers, what moves in it, and whether it must be drawn again.
class Stage {
public:
    explicit Stage(Size screen);
    ~Stage() { clear(); }

    Node& root() { return _root; }
    Node& layer(int id);
    TouchRouter& touches() { return _touches; }

    Size screenSize() const { return _screen; }
    void setScreenSize(Size size);

    /// Gives the task its turns from the next round on, for as long as it is active.
    void enlist(const Ref<NodeTask>& task);
    /// All actions, then all update functions.
    void advance(double dt);

    bool dirty() const { return _dirty; }
    void invalidate() { _dirty = true; }
    /// Paints all visible nodes from back to front. The stage is clean afterwards.
    void paint(Painter& painter);

    /// Lets go of all nodes without a word to them: at the engine's end, those whom they would call may be gone.
    void clear();

private:
    static void paintTree(Node& node, Painter& painter, const Paint& inherited);
    static void paintOwn(Node& node, Painter& painter, const Paint& own);
    static void paintFamily(Node& node, Painter& painter, const Paint& own);

    Size _screen;
    bool _dirty = true;
    Node _root;
    std::map<int, Ref<Node>> _layers;
    Roster<NodeTask> _actions;
    Roster<NodeTask> _updates;
    TouchRouter _touches{_root};
};

Stage& stage();

}  // namespace ovri
