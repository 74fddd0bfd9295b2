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

    /// Whether a finger that taps there can't mean what it hits: that has come, or has become another key, too short a
    /// time ago to be seen; or its last tap has just ordered something. Such a touch can drag, but taps nothing.
    bool isHasty(Point at) const;
    /// See spendTap().
    void spendTap();
    /// See these functions of hittest.h.
    bool isUnread() const;
    bool isDrumming() const;
    /// See letSettle().
    void letSettle(const Node& node);
    /// Sees what has changed under the finger that has tapped last. Once a frame, when all have had their turn.
    void watch();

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
    /// How far a player can mean what his finger hits.
    enum class Grasp { Blind, Unread, Read };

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

    /// What a player sees at a place: the control in front, its words and pictures, and the tag of what it is about,
    /// such as the row around it.
    struct Sight {
        Weak<const Node> front;
        String look;  // also of the listeners
        Int64 tag = 0;
        std::vector<const Node*> listeners;  // before it, which leave it the touch; they may be gone

        bool operator==(const Sight& other) const;
        bool isSameNode(const Sight& other) const;
        bool readsLike(const Sight& other) const;
        /// The same key in another state, or such a key of another window.
        bool isLike(const Sight& other) const;
    };

    /// A finger that is down, and what it saw where it came down.
    struct Finger {
        Point at;
        double began = 0;
        Point place;       // where it is now, but for its trembling
        double still = 0;  // since then
        Sight meant;
        Grasp grasp = Grasp::Read;  // if Blind, it may drag, but taps nothing
        bool isQuick = false;       // it follows another one there as fast as a double tap
        bool drags = false;         // it has left its place
        bool pinches = false;       // another finger has dragged since
        bool overtaken = false;     // another finger has tapped since
    };

    struct Tap {
        Finger finger;
        double touched = 0;  // the last time that a finger came down there
        UInt64 ended = 0;    // in that frame
        bool spent = false;

        // What it has brought, or an answer since.
        Sight seen;
        bool isExpected = false;
        double changed = 0;
        UInt64 changedIn = 0;  // that frame
    };

    /// What has come to the player unasked.
    struct Surprise {
        Weak<const Node> node;
        double at;
    };

    Sight sightAt(Point at) const;
    bool wasTapped(Point at) const;
    Grasp graspAt(Point at) const;
    Grasp graspOfNews(Point at) const;
    enum class May { Tap, OnlyDrag };
    void layRestingAside();
    static Touch newTouch(int finger, Point at, May may);
    void begin(int finger, Point at, May may);
    bool offer(Node& node, Touch touch);
    static void join(Hold& hold, const Touch& touch);
    void follow(const TouchInput& input);
    bool hasChanged(const Finger& finger) const;
    void followFirst(Hold& hold, const TouchInput& input, bool drags);
    static void followSecond(Hold& hold, const TouchInput& input);
    void finish(Hold& hold, Phase phase);

    static void collect(Receiver receiver, const Transform& outer, Point at, std::vector<Receiver>& found);
    static void update(Touch& touch, Phase phase, Point at);
    static bool tell(const Hold& hold, Phase phase);
    static bool lost(const Hold& hold);
    bool draggedByAnother(const Node& view, int finger) const;
    Ref<Hold> holdOf(const Node& node) const;

    Node& _root;
    std::vector<Ref<Hold>> _holds;  // in the order of claiming
    std::map<int, Finger> _fingers;
    std::optional<Tap> _lastTap;
    std::vector<Surprise> _surprises;
    UInt64 _touched = 0;     // the frame in which a finger last came down or lifted
    bool _isEnding = false;  // the holders hear of the end of that tap
};

}  // namespace ovri
