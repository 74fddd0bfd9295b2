#pragma once

#include <optional>
#include <set>
#include <vector>

#include "engine/geometry.h"
#include "engine/types.h"

namespace ovri {

class Node;

/// Knows what a player can't have meant. There are three rules:
/// - A double tap does one thing: it orders once, and what it has brought there waits until the finger has paused.
/// - What an answer has brought needs a moment, until he can have seen it.
/// - A question that he has silenced speaks again if, a moment ago, he tapped there for something else, or if an answer
///   has only just brought what he taps.
class Attention {
public:
    /// Whether a finger that comes down there can tap the control.
    bool canMean(Point at, const Node* control) const;
    /// One that couldn't has come down.
    void noteHaste();
    /// A finger came down or lifted: what happens in this frame, it has done.
    void noteFinger();
    /// A finger lifts that has tapped the control.
    void noteTap(Point at, const Weak<const Node>& control);

    // See the functions of hittest.h.

    void spendTap();
    std::optional<Point> placeOfTap() const;
    void noteAnswer(Point at);
    bool isMeantFor(const String& question);
    void letSettle(Node& node);

private:
    struct Tap {
        Point at;
        Weak<const Node> control;
        double ended = 0;
        double touched = 0;   // the last time that a finger was there
        double answered = 0;  // when the answer to its order came
        bool hasOrdered = false;
        std::set<String> questions = {};  // that have come up, silenced or not
    };

    bool isTapping() const;
    static bool isNews(const Node* control, double seconds);

    std::vector<Tap> _taps;                  // the last at each place, the newest first
    std::optional<std::set<String>> _known;  // the questions that the newest can mean, if not any
    UInt64 _fingerIn = 0;                    // the frame of noteFinger()
};

/// Rounded, so that a press of exactly two seconds is not a hair less.
double secondsSince(double moment);

}  // namespace ovri
