#pragma once

#include <map>
#include <vector>

#include "engine/touch.h"

namespace ovri {

/// Offers new touches to the nodes under them, front-most first, and sends the later phases to those who claimed.
/// It knows nodes by plain pointers: a holder is cancelled when it leaves the scene, and deliverCancels() runs before
/// the dead are freed.
class TouchRouter {
public:
    explicit TouchRouter(Node& root) : _root(root) {}

    void route(const TouchInput& input);
    /// True if a node at that place has followed it.
    bool routeWheel(Point at, double turn);

    /// Whether a touch there would be the hasty second tap of a finger: another node has come to the front, since the
    /// first tap has opened or closed a window or moved a list, or the first is spent. Nobody gets such a touch.
    bool isHasty(Point at) const;
    /// See spendTap() and surpriseFinger().
    std::optional<Point> spendTap();
    void surpriseFinger(Point place);

    /// The nodes that would keep a touch at that place from those behind them, if they claimed it; front-most first.
    std::vector<const Node*> swallowersAt(Point at) const;
    /// The first of them, if any.
    const Node* frontAt(Point at) const;
    /// Whether a finger is on the node or on something in it.
    bool holdsWithin(const Node& node) const;

    /// Cancelling only marks: the holder hears of it once the running handler has returned.
    void cancel(const Node& node);
    void cancelAll();
    void deliverCancels();
    /// Drops all touches without telling their holders.
    void forgetAll() { _holds.clear(); }

private:
    /// The fingers on one node, as it last heard of them.
    struct Hold {
        Node* node;
        Touch first;
        std::optional<Touch> second;
        bool cancelled = false;
    };

    struct Receiver {
        Node* node;
        const Node* view;  // the outermost scroll view around it
    };

    /// A touch as it came down, with the node in front at that place.
    struct Press {
        Point at;
        double moment;
        UInt64 frame;
        const Node* front;  // only to be compared: it may be gone
    };

    /// A finger that is down, and what was in front where it came down.
    struct Finger {
        Point at;
        const Node* front;
        bool overtaken = false;  // another finger has tapped since
    };

    bool isNearLastPress(Point at) const;
    void begin(const TouchInput& input);
    bool offer(Node& node, Touch touch);
    static void join(Hold& hold, const Touch& touch);
    void follow(const TouchInput& input);
    /// Whether the tap of another finger has brought something over the place where this one came down.
    bool isCovered(int finger) const;
    void followFirst(Hold& hold, const TouchInput& input);
    static void followSecond(Hold& hold, const TouchInput& input);
    void finish(Hold& hold, Phase phase);

    static void collect(Receiver receiver, const Transform& outer, Point at, std::vector<Receiver>& found);
    static void update(Touch& touch, Phase phase, Point at);
    static bool tell(const Hold& hold, Phase phase);
    static bool lost(const Hold& hold);
    bool heldByAnother(const Node& view, int finger) const;
    Ref<Hold> holdOf(const Node& node) const;

    Node& _root;
    std::vector<Ref<Hold>> _holds;  // in the order of claiming
    std::optional<Press> _lastPress;
    std::map<int, Finger> _fingers;
    std::optional<Touch> _ending;  // while a holder hears of its end
};

}  // namespace ovri
