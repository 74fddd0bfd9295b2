/*
 * Turns the raw touches of a node into taps, or into clicks and long presses. Each registering
 * function builds a recogniser and hands it to the node's touch handler, which keeps it alive; the
 * recogniser refers back to the node by plain reference. For taps, the finger's way and the node's
 * visibility go through a PressTracker, whose changes drive both the pressed look and the
 * listener. For long presses, a named timer on the node and the release of the finger decide
 * together, through a flag that they share.
 */
#include "widgets/onTap.h"

#include <numbers>

#include "engine/picture.h"
#include "widgets/PressTracker.h"

namespace ovri {
namespace {

// Factors on what the node has already, not absolute values: a picture whose red is 0.5 goes to 1
// when brightened and to 0.2 when darkened.
constexpr double SHRUNK = 0.98, BRIGHT = 2, DARK = 0.4;
constexpr double LONG_PRESS_TIME = 0.15, CLICK_DISTANCE = 20;
constexpr std::string_view LONG_PRESS_TIMER = "longPress";

/// How far the finger is from its start, on the axis where that is more.
double strayed(const Touch& touch) {
    // The larger axis counts, not the straight distance: 6 across and 9 down give 9.
    const Point way = touch.at - touch.start;
    return std::max(std::abs(way.x), std::abs(way.y));
}

/// The look of a node under a finger. It is undone when this ends: at the release, or with a touch handler that is
/// replaced before that.
class PressedLook {
public:
    PressedLook(Node& node, Press press) {
        if (press == Press::Shrink) shrink(node);
        if (press == Press::Brighten || press == Press::Darken) tint(node, press == Press::Brighten ? BRIGHT : DARK);
    }
    PressedLook(const PressedLook&) = delete;
    ~PressedLook() {
        for (const Callback& undo : _undoings) undo();
    }

private:
    void shrink(Node& node) {
        // The old scale is noted before the change and set again as it was, so repeated presses
        // add up no rounding. The reference is weak because the node may be gone when the look
        // ends.
        _undoings.push_back([weak = Weak<Node>(refTo(node)), x = node.scaleX(), y = node.scaleY()] {
            if (const auto alive = weak.lock()) alive->setScale(x, y);
        });
        node.setScale(node.scaleX() * SHRUNK, node.scaleY() * SHRUNK);
    }

    /// A picture, or the pictures in a plain node. Grey ones are left alone: a tint would replace their filter.
    void tint(Node& node, double factor) {
        auto* picture = dynamic_cast<Picture*>(&node);
        if (!picture) {
            // The search goes down through plain nodes and stops at each picture, so pictures
            // inside a picture keep their colours.
            for (const auto& child : node.children()) tint(*child, factor);
        } else if (const Filter own = picture->filter(); !own.gray) {
            picture->applyTint(own.r * factor, own.g * factor, own.b * factor);
            // The filter is read back after the tint, so the later comparison is with what the
            // picture really holds.
            _undoings.push_back([weak = Weak<Picture>(refTo(*picture)), own, pressed = picture->filter()] {
                // A filter that the screen has set in the meantime stays.
                const auto alive = weak.lock();
                if (alive && alive->filter() == pressed) alive->applyTint(own.r, own.g, own.b);
            });
        }
    }

    std::vector<Callback> _undoings;
};

class TapRecogniser {
public:
    TapRecogniser(Node& node, const TapOptions& options, Handler<const Touch&> tapped)
        : _node(node), _options(options), _tapped(std::move(tapped)) {
        if (_options.look.get() == &node) _options.look.reset();  // the node must not keep itself alive
    }

    bool follow(const Touch& touch) {
        // Each new touch starts afresh. A swallowing node refuses one that begins outside its
        // diamond; any other node follows it as lost.
        if (touch.phase == Phase::Began) _lost = !inArea(touch.at);
        if (touch.phase == Phase::Began && _lost && _options.swallow) return false;
        // Once lost, a touch stays lost: a finger that strays past the limit and comes back does
        // not tap.
        _lost = _lost || strayed(touch) > _options.limit;
        const auto change = _tracker.follow(touch, !_lost && _node.shown());
        showPress(touch, change);
        if (change.tapped) _tapped(touch);
        return true;
    }

private:
    bool inArea(Point at) const { return !_options.diamond || insideDiamond(_node.toAnchored(at), *_options.diamond); }

    void showPress(const Touch& touch, const PressTracker::Change& change) {
        // The scale holds until the finger lifts, so that a row does not twitch when its list begins to move.
        if (_options.press == Press::Shrink ? touch.over() : change.released) _look.reset();
        // A shrunk node keeps its look until the finger lifts, so a press may return while the
        // look is still there. It is then left as it is.
        if (change.pressed && !_look) _look.emplace(_options.look ? *_options.look : _node, _options.press);
    }

    Node& _node;
    TapOptions _options;
    Handler<const Touch&> _tapped;
    PressTracker _tracker;
    std::optional<PressedLook> _look;
    bool _lost = false;
};

class LongPressRecogniser {
public:
    LongPressRecogniser(Node& node, LongPressListeners listeners) : _node(node), _listeners(std::move(listeners)) {}

    // Moves are ignored here: how far the finger went is measured when it lifts, and the timer
    // watches for scrolling.
    void follow(const Touch& touch) {
        if (touch.phase == Phase::Began) return begin(touch);
        if (!touch.over()) return;
        _node.cancel(LONG_PRESS_TIMER);
        if (touch.phase == Phase::Cancelled) return;
        if (*_wasLong) return _listeners.pressEnd(touch.at);
        // The tolerance is taken off here and added in the timer, so a touch of just about 0.15
        // seconds may be neither click nor long press. The same goes for one whose time ran out
        // while the node was hidden or its list scrolled.
        const bool quick = touch.held < LONG_PRESS_TIME - TIME_TOLERANCE;
        const bool still = strayed(touch) < CLICK_DISTANCE && !touch.scrolled();
        // takeTap() stands last, so it is not called for a touch that fails another test.
        if (quick && still && checkCollision(_node, touch.at) && touch.takeTap()) _listeners.click(touch.at);
    }

private:
    void begin(const Touch& touch) {
        *_wasLong = false;
        _node.every(LONG_PRESS_TIMER, 0,
                    [&node = _node, touch, wasLong = _wasLong, tell = _listeners.longPress,
                     held = 0.0](const Tick& tick) mutable {
                        // Adds up the ticks until the limit is passed. With ticks of 0.1 the first
                        // is too early, and the second, at 0.2, decides.
                        held += tick.dt;
                        if (held <= LONG_PRESS_TIME + TIME_TOLERANCE) return;
                        node.cancel(LONG_PRESS_TIMER);
                        *wasLong = node.shown() && !touch.scrolled();
                        // Reports where the finger came down; click and pressEnd get the place
                        // where it lifted.
                        if (*wasLong) tell(touch.start);
                    });
    }

    Node& _node;
    LongPressListeners _listeners;
    Ref<bool> _wasLong = std::make_shared<bool>();  // the timer may outlive a handler that is replaced
};

}  // namespace

void onTap(Borrowed<Node> node, const TapOptions& options, Handler<const Touch&> tapped) {
    node->setSwallow(options.swallow);
    // A recogniser cannot be copied, since it may hold a PressedLook, so the handler shares it by
    // pointer.
    node->onTouch([recogniser = std::make_shared<TapRecogniser>(*node, options, std::move(tapped))](
                      const Touch& touch) { return recogniser->follow(touch); });
}

void onTap(Borrowed<Node> node, Handler<const Touch&> tapped) {
    onTap(node, {}, std::move(tapped));
}

Ref<Node> create45Touch(Borrowed<Node> parent, Size footprint, Callback tapped, double z) {
    // The box around the footprint when it is turned by 45 degrees and flattened to half its
    // height: 100 by 100 gives about 141 by 71. The diamond then rules out the corners of this
    // box.
    const double width = (footprint.width + footprint.height) / std::numbers::sqrt2;
    auto area = put<Node>(parent, {.name = "container", .width = width, .height = width / 2, .anchor = CENTER, .z = z});
    onTap(area, {.limit = MAP_TAP_SLIP, .diamond = footprint, .swallow = false}, std::move(tapped));
    return area;
}

void registerLongPressAndClickEvent(Borrowed<Node> node, LongPressListeners listeners) {
    // A timer that an earlier registration left running would still report to the old listeners.
    node->cancel(LONG_PRESS_TIMER);
    node->setSwallow(false);
    node->onTouch(
        [recogniser = std::make_shared<LongPressRecogniser>(*node, std::move(listeners))](const Touch& touch) {
            recogniser->follow(touch);
            return true;
        });
}

bool checkCollision(Borrowed<Node> node, Point point) {
    // Tests the box as a whole, so a gap between the descendants counts as a hit too.
    return node->worldBox().contains(point);
}

}  // namespace ovri
