#pragma once

#include <vector>

#include "engine/geometry.h"

namespace ovri {

class Node;

/// Takes the fraction of the time, 0 to 1, to the fraction of the way.
using Easing = std::function<double(double)>;

Easing easeIn(double rate);   // t^rate
Easing easeOut(double rate);  // t^(1/rate)
double sineOut(double t);
double backOut(double t);
double backInOut(double t);

/// A recipe for a change over time; Node::run() carries it out. It is a value: one action may run on many nodes.
///
///     icon->run(sequence({moveBy(0.3, {0, 40}).eased(backOut), wait(1), fadeOut(0.2), leave()}));
class Action {
public:
    struct Recipe;
    explicit Action(Recipe recipe);

    /// The same action at another pace. A sequence is eased as a whole, `together` and rounds part by part.
    Action eased(Easing easing) const;
    /// Infinite for one that never ends.
    double duration() const;
    const Recipe& recipe() const { return *_recipe; }

private:
    Ref<const Recipe> _recipe;
};

/// Names one run of an action on a node.
enum class ActionId : UInt32 { None };

// Relative moves add up and respect a setPosition in between. Of two moveTo, fades or scales the later one wins.
Action moveBy(double seconds, Point way);
Action moveTo(double seconds, Point goal);
Action jumpBy(double seconds, Point way, double height, int jumps);
/// A cubic curve; all points are relative to the start.
Action curveBy(double seconds, Point control1, Point control2, Point end);
Action scaleTo(double seconds, double scale);
Action scaleTo(double seconds, double scaleX, double scaleY);
Action rotateBy(double seconds, double degrees);
Action fadeTo(double seconds, double opacity);
Action fadeIn(double seconds);
Action fadeOut(double seconds);
/// Hands the eased fraction to `function` in every frame, and exactly 1 in the last.
Action tween(double seconds, std::function<void(double)> function);

Action wait(double seconds);
/// The function may stop, start, move, remove or dispose anything.
Action call(Callback function);
Action show();
Action hide();
/// Removes the node.
Action leave();

Action sequence(std::vector<Action> parts);
Action together(std::vector<Action> parts);
Action repeat(int rounds, Action action);
Action forever(Action action);
/// Calls `function` with the frame's dt until it is stopped.
Action eachFrame(std::function<void(double)> function);

/// A script of calls at set times, counted from the first frame after it was made. It pauses and ends with its node,
/// and goes on when this handle is dropped.
class Timeline {
public:
    explicit Timeline(Node& node);

    Timeline& at(double seconds, Callback function);
    /// Drops every call that is still to come.
    void cancel();

private:
    struct Script;
    Ref<Script> _script;
};

}  // namespace ovri
