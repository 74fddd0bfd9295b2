#pragma once

#include <optional>
#include <vector>

#include "engine/geometry.h"
#include "engine/types.h"

namespace ovri {

class Node;
class TouchRouter;

/// What a player sees at a place.
struct Sight {
    Weak<const Node> front;             // the control that keeps a touch from all behind it
    String look;                        // the words and pictures of it and of those before it, which leave it the touch
    Int64 tag = 0;                      // of what it is about, such as the row around it
    std::vector<const Node*> controls;  // all of these; they may be gone

    static Sight of(std::vector<const Node*> controls);  // front-most first
    bool operator==(const Sight& other) const;
    bool isSameNode(const Sight& other) const;
    bool readsLike(const Sight& other) const { return look == other.look && tag == other.tag; }
    /// The same key in another state, or such a key of another window.
    bool isLike(const Sight& other) const;
    /// Whether the control is about something else by now.
    bool isOutdated() const;
};

/// How far a player can mean what his finger hits.
enum class Grasp {
    Blind,   // not at all: the finger may drag, but taps nothing
    Unread,  // he sees it, but may not have read it: the tap pays only after a question
    Read
};

/// A finger that has come down, and what it saw there.
struct Aim {
    Point at;
    double began = 0;
    Sight meant;
    Grasp grasp = Grasp::Read;
    bool isQuick = false;  // it follows another one there as fast as a double tap
};

/// Knows what the player can have seen of what he taps. An answer may bring another key under his finger at any time:
/// he needs a moment to see it, and a longer one to stop a finger that goes on tapping.
class Attention {
public:
    explicit Attention(const TouchRouter& touches) : _touches(touches) {}

    /// For a finger that comes down.
    Aim aimAt(Point at);
    Grasp graspAt(Point at) const;
    /// A finger came down or lifted: what changes in this frame, it has brought.
    void noteFinger();
    /// The holders of a tap hear of its end until endTap().
    void beginTap(const Aim& aim);
    void endTap() { _isTapping = false; }
    /// After a drag, which moves what the player sees.
    void forgetTap() { _last.reset(); }
    /// Sees what has changed under the finger that has tapped last. Once a frame, when all have had their turn.
    void watch();

    // See the functions of hittest.h.

    void spendTap();
    bool isUnread() const { return _isTapping && _last->aim.grasp == Grasp::Unread; }
    bool isDrumming() const { return isUnread() && _last->aim.isQuick; }
    void letSettle(const Node& node);

private:
    struct Tap {
        Aim aim;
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

    bool wasTapped(Point at) const;
    Grasp graspOfNews(Point at) const;

    const TouchRouter& _touches;
    std::optional<Tap> _last;
    std::vector<Surprise> _surprises;  // the latest at the end
    UInt64 _fingerIn = 0;              // the frame of noteFinger()
    bool _isTapping = false;
};

/// Rounded, so that a press of exactly two seconds is not a hair less.
double secondsSince(double moment);

}  // namespace ovri
