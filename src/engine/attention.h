#pragma once

#include <optional>
#include <set>
#include <vector>

#include "engine/geometry.h"
#include "engine/types.h"

namespace ovri {

class Node;

/// Knows what a player can't have meant:
/// - A double tap does one thing: it orders once, and what it has brought waits until the finger pauses.
/// - What an answer has brought needs a moment, until he can have seen it.
/// - A question that he has silenced speaks again if, a moment ago, he tapped there for something else, or an answer
/// has
///   brought what he taps.
class Attention {
public:
    /// Whether a finger that comes down there can tap the control.
    bool canMean(Point at, const Node* control) const;
    void beginTouch(Point at, const Node* control, bool isMeant);
    /// A finger came down or lifted: what happens in this frame, it has done.
    void noteFinger();

    // See the functions of hittest.h.

    void spendTap();
    bool isMeantFor(const String& matter);
    void letSettle(const Node& node);

private:
    struct Tap {
        Point at;
        Weak<const Node> control;
        double began = 0;
        bool isOnNews = false;
        bool isSpent = false;
        std::set<String> matters;
    };

    struct News {
        const Node* node;  // may be gone
        double since;
    };

    bool isTapping() const;
    bool isNews(const Node* control, double seconds) const;

    std::optional<Tap> _last, _before;
    std::vector<News> _news;
    double _touched = 0;   // the last time that a finger came down
    UInt64 _fingerIn = 0;  // the frame of noteFinger()
};

/// Rounded, so that a press of exactly two seconds is not a hair less.
double secondsSince(double moment);

}  // namespace ovri
