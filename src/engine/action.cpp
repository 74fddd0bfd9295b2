/*
 * Describes animations as constant recipes and plays them through separate Progress objects, so
 * that one Action can run many times. The function from performer feeds each time step to the
 * outermost Progress, which hands it down to its parts. A part that ends returns its unused time,
 * and a sequence gives that to the next part, so no time is lost between them. Changes note their
 * starting values when they begin to run, not when they are built. Timeline plays its timed
 * callbacks through an eachFrame action.
 */
#include "engine/action.h"

#include <algorithm>
#include <limits>
#include <map>
#include <numbers>

#include "engine/log.h"
#include "engine/stage.h"

namespace ovri {
namespace {

// Infinity survives the sums, maxima and multiples taken of durations, so a sequence with an
// endless part is endless too. eased() relies on this.
constexpr double ENDLESS = std::numeric_limits<double>::infinity();

using Property = NodeTask::Property;
/// Shows a change at a fraction of its way.
using Effect = std::function<void(double fraction)>;

}  // namespace

// The kind decides which fields count: `begin` for Change, `eachFrame` for EachFrame, `parts` for
// the others. Rounds plays only the first part, over and over.
struct Action::Recipe {
    enum class Kind { Change, EachFrame, Sequence, Together, Rounds };

    Kind kind = Kind::Change;
    double duration = 0;
    std::function<Effect(NodeTask&)> begin;  // of a change: notes where the node starts from
    std::function<void(double dt)> eachFrame;
    std::vector<Action> parts;
    std::optional<std::size_t> rounds;  // endless without
    Easing easing;
};

namespace {

using Recipe = Action::Recipe;
using Kind = Recipe::Kind;

/// How far one run has come with one recipe.
class Progress {
public:
    /// The time left over once an action has ended; nothing while it goes on.
    using Rest = std::optional<double>;

    explicit Progress(const Action& action) : _recipe(&action.recipe()) {}

    Rest advance(NodeTask& task, double time) {
        _elapsed += time;
        switch (_recipe->kind) {
            case Kind::Change: return advanceChange(task);
            case Kind::Sequence: return _recipe->easing ? advanceEased(task) : advanceSequence(task, time);
            case Kind::Together: return advanceTogether(task, time);
            case Kind::Rounds: return advanceRounds(task, time);
            // Reports no end, so such an action goes on until its task is stopped from elsewhere.
            case Kind::EachFrame: guarded([&] { _recipe->eachFrame(time); });
        }
        return std::nullopt;
    }

private:
    // Added frame times can fall a hair short of the duration. Without the tolerance the end would
    // then come a frame late.
    bool timeIsUp() const { return _elapsed + TIME_TOLERANCE >= _recipe->duration; }
    double overtime() const { return std::max(0.0, _elapsed - _recipe->duration); }

    double fraction() const {
        // The end is exactly 1, whatever the easing gives, so a change lands on its goal. This
        // also keeps a duration of 0 out of the division below.
        if (timeIsUp()) return 1;
        return _recipe->easing ? _recipe->easing(_elapsed / _recipe->duration) : _elapsed / _recipe->duration;
    }

    Rest advanceChange(NodeTask& task) {
        // Begun only now, so that a change within a sequence starts from where the earlier parts
        // left the node.
        if (!_effect) _effect = _recipe->begin(task);
        guarded([this] { _effect(fraction()); });
        return timeIsUp() ? Rest(overtime()) : std::nullopt;
    }

    Rest advanceSequence(NodeTask& task, double time) {
        // With parts of 0.1 and 0.2 seconds and a step of 0.25, the first returns 0.15 and the
        // second goes on with that. An empty sequence returns the whole step.
        for (; _finished < _recipe->parts.size(); ++_finished) {
            // An earlier part may have ended the task, as by removing the node, and then no
            // further part may begin.
            if (!task.active()) return std::nullopt;
            const Rest rest = advancePart(task, _recipe->parts[_finished], time);
            if (!rest) return std::nullopt;
            time = *rest;
        }
        return time;
    }

    /// The parts live by a clock of their own, which cannot run backwards.
    Rest advanceEased(NodeTask& task) {
        const double before = _easedTime;
        // An easing such as backOut passes 1 and comes back. The parts' clock stops at their full
        // duration instead, and the action still ends only when its own time is up.
        _easedTime = std::max(before, std::min(fraction(), 1.0) * _recipe->duration);
        const bool over = advanceSequence(task, _easedTime - before).has_value();
        return over && timeIsUp() ? Rest(overtime()) : std::nullopt;
    }

    Rest advanceTogether(NodeTask& task, double time) {
        if (_running.empty()) _running = std::vector<Progress>(_recipe->parts.begin(), _recipe->parts.end());
        // The part that ends last leaves the least. In a step of 0.25, parts of 0.1 and 0.2 leave
        // 0.15 and 0.05, so 0.05 goes on to what follows.
        double leastRest = time;
        for (Progress& part : _running) {
            // A part that is over is not advanced again, or it would keep setting its final value
            // while the longer ones run.
            if (part._over || !task.active()) continue;
            if (const Rest rest = part.advance(task, time)) {
                part._over = true;
                leastRest = std::min(leastRest, *rest);
            }
        }
        return std::ranges::all_of(_running, &Progress::_over) ? Rest(leastRest) : std::nullopt;
    }

    /// At most one new round a frame, so that short or empty rounds cannot hold up the loop.
    Rest advanceRounds(NodeTask& task, double time) {
        // An empty optional is unequal to every count, which makes the rounds endless.
        for (bool begunOne = false; _finished != _recipe->rounds; ++_finished) {
            // A round that was already running does not count as begun, so its rest can go to one
            // new round. After that the rest of the step is dropped: repeat(3, call(f)) takes
            // three frames.
            if (!task.active() || (_running.empty() && std::exchange(begunOne, true))) return std::nullopt;
            const Rest rest = advancePart(task, _recipe->parts.front(), time);
            if (!rest) return std::nullopt;
            time = *rest;
        }
        return time;
    }

    /// Goes on with the one running part, or begins `part`.
    Rest advancePart(NodeTask& task, const Action& part, double time) {
        // While a part is running, `part` is not looked at. Clearing the list at its end lets the
        // next call start afresh.
        if (_running.empty()) _running.emplace_back(part);
        const Rest rest = _running.front().advance(task, time);
        if (rest) _running.clear();
        return rest;
    }

    const Recipe* _recipe;
    double _elapsed = 0;
    double _easedTime = 0;
    Effect _effect;
    std::vector<Progress> _running;
    std::size_t _finished = 0;  // parts or rounds
    bool _over = false;
};

Action change(double seconds, std::function<Effect(NodeTask&)> begin) {
    return Action({.duration = std::max(0.0, seconds), .begin = std::move(begin)});
}

Action instant(std::function<void(Node&)> deed) {
    // With a duration of 0 the first advance is also the last, so the deed is done once. The
    // effect refers to the `deed` inside the recipe, which must therefore outlive the run.
    return change(0, [deed = std::move(deed)](NodeTask& task) { return [&deed, &task](double) { deed(*task.node); }; });
}

/// The effect holds until a later action takes over the same property.
Effect leading(NodeTask& task, Property property, Effect effect) {
    UInt32& takeovers = task.takeovers(property);
    // The number is drawn when the change begins. If one fade holds 1 and a later one draws 2, the
    // first runs on to its end without touching the opacity.
    return [&takeovers, mine = ++takeovers, effect = std::move(effect)](double fraction) {
        if (takeovers == mine) effect(fraction);
    };
}

/// Leads the node along `path`, which starts where the node stands, and adds all that others move it meanwhile.
Effect following(Node& node, std::function<Point(double)> path) {
    return [&node, path = std::move(path), last = node.position(), drift = Point{}](double fraction) mutable {
        // Must be measured before the node is set again. If the path put the node at 10 and it now
        // stands at 13, the drift is 3, and a path at 20 leads to 23.
        drift += node.position() - last;
        node.setPosition(last = path(fraction) + drift);
    };
}

Action moveAlong(double seconds, std::function<Point(double)> offset) {
    // Takes over no property, so several relative moves at once add up through the drift.
    return change(seconds, [offset = std::move(offset)](NodeTask& task) {
        return following(*task.node, [&offset, start = task.node->position()](double t) { return start + offset(t); });
    });
}

Point between(Point from, Point to, double t) {
    return {std::lerp(from.x, to.x, t), std::lerp(from.y, to.y, t)};
}

}  // namespace

Easing easeIn(double rate) {
    return [rate](double t) { return std::pow(t, rate); };
}

Easing easeOut(double rate) {
    // Uses the inverse power: at half time a rate of 2 gives 0.71, where easeIn gives 0.25. A rate
    // of 0 or less gives an even pace.
    return easeIn(rate > 0 ? 1 / rate : 1);
}

double sineOut(double t) {
    return std::sin(std::numbers::pi * t / 2);
}

double backOut(double t) {
    constexpr double OVERSHOOT = 1.70158;
    const double u = t - 1;
    // Runs from 0 to 1 but overshoots on the way: at t = 0.5 it is already about 1.09.
    return 1 + u * u * ((OVERSHOOT + 1) * u + OVERSHOOT);
}

double backInOut(double t) {
    constexpr double OVERSHOOT = 2.5949095;
    // The second half mirrors the first: 0.25 gives about -0.1 and 0.75 about 1.1. The call goes
    // only one level deep, as 1 - t is below 0.5.
    if (t > 0.5) return 1 - backInOut(1 - t);
    const double u = 2 * t;
    return u * u * ((OVERSHOOT + 1) * u - OVERSHOOT) / 2;
}

Action::Action(Recipe recipe) : _recipe(std::make_shared<const Recipe>(std::move(recipe))) {}

Action Action::eased(Easing easing) const {
    Recipe recipe = *_recipe;
    // These have no single course to ease, so each part gets the easing. Other sequences and
    // changes are eased as a whole, and an eachFrame action, having no parts, stays as it is.
    if (recipe.kind == Kind::Together || recipe.kind == Kind::Rounds || recipe.duration == ENDLESS) {
        for (Action& part : recipe.parts) part = part.eased(easing);
    } else if (recipe.easing) {
        // The newer easing bends the time first, and the older one works on its result.
        recipe.easing = [first = std::move(easing), then = recipe.easing](double t) { return then(first(t)); };
    } else {
        recipe.easing = std::move(easing);
    }
    return Action(std::move(recipe));
}

double Action::duration() const {
    return _recipe->duration;
}

std::function<void(NodeTask&, double)> performer(const Action& action) {
    // The copy of the action keeps the recipes alive that the progress points to.
    return [action, progress = Progress(action), begun = false](NodeTask& task, double dt) mutable {
        // The first call passes no time: it notes the start and shows the change at its beginning.
        // Instant actions are already done in it.
        if (progress.advance(task, std::exchange(begun, true) ? dt : 0)) task.end();
    };
}

Action moveBy(double seconds, Point way) {
    return moveAlong(seconds, [way](double t) { return way * t; });
}

Action moveTo(double seconds, Point goal) {
    return change(seconds, [goal](NodeTask& task) {
        const auto path = [start = task.node->position(), goal](double t) { return between(start, goal, t); };
        // The node ends at the goal plus whatever others moved it meanwhile. A later moveTo
        // silences this one.
        return leading(task, Property::Position, following(*task.node, path));
    });
}

Action jumpBy(double seconds, Point way, double height, int jumps) {
    return moveAlong(seconds, [=](double t) {
        // How far the current jump has come, from 0 to 1. With two jumps, t = 0.25 is the middle
        // of the first, where 4 * 0.5 * 0.5 gives the full height. At t = 1 it is 0 again, so the
        // node lands.
        const double flight = jumps * t - std::floor(jumps * t);
        return way * t + Point{0, 4 * height * flight * (1 - flight)};
    });
}

Action curveBy(double seconds, Point control1, Point control2, Point end) {
    return moveAlong(seconds, [=](double t) {
        // A cubic Bézier curve whose points are offsets from the start. The start's own term is
        // zero and is left out.
        const double rest = 1 - t;
        return control1 * (3 * rest * rest * t) + control2 * (3 * rest * t * t) + end * (t * t * t);
    });
}

Action scaleTo(double seconds, double scale) {
    return scaleTo(seconds, scale, scale);
}

Action scaleTo(double seconds, double scaleX, double scaleY) {
    return change(seconds, [goal = Point{scaleX, scaleY}](NodeTask& task) {
        Node& node = *task.node;
        return leading(task, Property::Scale, [&node, start = Point{node.scaleX(), node.scaleY()}, goal](double t) {
            const Point scale = between(start, goal, t);
            node.setScale(scale.x, scale.y);
        });
    });
}

Action rotateBy(double seconds, double degrees) {
    return change(seconds, [degrees](NodeTask& task) {
        Node& node = *task.node;
        return [&node, start = node.rotation(), degrees](double t) { node.setRotation(start + degrees * t); };
    });
}

Action fadeTo(double seconds, double opacity) {
    return change(seconds, [opacity](NodeTask& task) {
        Node& node = *task.node;
        return leading(task, Property::Opacity, [&node, start = node.opacity(), opacity](double t) {
            node.setOpacity(std::lerp(start, opacity, t));
        });
    });
}

Action fadeIn(double seconds) {
    return fadeTo(seconds, OPAQUE);
}

Action fadeOut(double seconds) {
    return fadeTo(seconds, 0);
}

Action tween(double seconds, std::function<void(double)> function) {
    return change(seconds, [function = std::move(function)](NodeTask&) { return function; });
}

Action wait(double seconds) {
    return tween(seconds, [](double) {});
}

Action call(Callback function) {
    return instant([function = std::move(function)](Node&) {
        if (function) function();
    });
}

Action show() {
    return instant([](Node& node) { node.setVisible(true); });
}

Action hide() {
    return instant([](Node& node) { node.setVisible(false); });
}

Action leave() {
    return instant(&Node::remove);
}

Action sequence(std::vector<Action> parts) {
    double duration = 0;
    for (const Action& part : parts) duration += part.duration();
    return Action({.kind = Kind::Sequence, .duration = duration, .parts = std::move(parts)});
}

Action together(std::vector<Action> parts) {
    double duration = 0;
    for (const Action& part : parts) duration = std::max(duration, part.duration());
    return Action({.kind = Kind::Together, .duration = duration, .parts = std::move(parts)});
}

Action repeat(int rounds, Action action) {
    // A negative number would turn into a huge count of rounds.
    if (rounds <= 0) return sequence({});
    // The fields are set in the order written, so the duration is read before the action is moved
    // from.
    return Action(
        {.kind = Kind::Rounds, .duration = rounds * action.duration(), .parts = {std::move(action)}, .rounds = rounds});
}

Action forever(Action action) {
    return Action({.kind = Kind::Rounds, .duration = ENDLESS, .parts = {std::move(action)}});
}

Action eachFrame(std::function<void(double)> function) {
    return Action({.kind = Kind::EachFrame, .duration = ENDLESS, .eachFrame = std::move(function)});
}

struct Timeline::Script {
    ActionId run = ActionId::None;
    double elapsed = 0;
    // Sorted by time. Cues for the same moment run in the order in which they were added.
    std::multimap<double, Callback> cues;

    void play(Node& node, double dt) {
        elapsed += dt;
        while (!cues.empty() && cues.begin()->first <= elapsed + TIME_TOLERANCE) {
            // Taken out before it is called, since the callback may add cues or cancel the rest.
            guarded(cues.extract(cues.begin()).mapped());
            // The callback may have stopped the run or taken the node off the scene, and then the
            // cues still due must not run.
            if (!node.running(run) || !node.inScene()) return;
        }
    }
};

Timeline::Timeline(Node& node) : _script(std::make_shared<Script>()) {
    // The function keeps a share of the script for itself, so a count of one means that no
    // Timeline handle is left.
    _script->run = node.run(eachFrame([&node, script = _script](double dt) {
        script->play(node, dt);
        // While somebody has the handle, more cues may come.
        if (script->cues.empty() && script.use_count() == 1) node.stop(script->run);
    }));
}

Timeline& Timeline::at(double seconds, Callback function) {
    // Counted from the start of the timeline, not from this call. A time already past comes due in
    // the next frame.
    _script->cues.emplace(seconds, std::move(function));
    return *this;
}

void Timeline::cancel() {
    // Only the cues go. While a handle is held the run continues, so new ones can still be added.
    _script->cues.clear();
}

}  // namespace ovri
