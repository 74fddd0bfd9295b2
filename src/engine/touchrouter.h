#pragma once

#include <map>
#include <vector>

#include "engine/attention.h"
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

    Attention& attention() { return _attention; }
    /// Whether a finger that comes down there now can tap, and not only drag.
    bool canTap(Point at) const;
    /// See the function of hittest.h.
    void letSettle(Node& node);

    /// The nodes that would keep a touch at that place from those behind them, if they claimed it; front-most first.
    std::vector<const Node*> swallowersAt(Point at) const;
    /// The first of them, if any.
    const Node* frontAt(Point at) const;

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

    struct Finger {
        Point start;
        bool mayTap = true;
        Weak<const Node> control = {};  // at its start
        Point place;                    // where it is now, but for its trembling
        double still = 0;               // since then
        bool drags = false;             // it has left its place
    };

    enum class May { Tap, OnlyDrag };
    /// What a finger there would hit.
    const Node* controlAt(Point at) const;
    bool rests(const Hold& hold) const;
    void begin(int finger, Point at, May may);
    bool offer(Node& node, Touch touch);
    static void join(Hold& hold, const Touch& touch);
    void follow(const TouchInput& input);
    void spoilTap(int finger);
    void followFirst(Hold& hold, const TouchInput& input, bool drags);
    static void followSecond(Hold& hold, const TouchInput& input);
    void finish(Hold& hold, Phase phase);

    static void collect(Receiver receiver, const Transform& outer, Point at, std::vector<Receiver>& found);
    static void update(Touch& touch, Phase phase, Point at);
    static bool tell(const Hold& hold, Phase phase);
    static bool lost(const Hold& hold);
    Ref<Hold> holdOf(const Node& node) const;

    Node& _root;
    std::vector<Ref<Hold>> _holds;  // in the order of claiming
    std::map<int, Finger> _fingers;
    Attention _attention;
};

}  // namespace ovri
