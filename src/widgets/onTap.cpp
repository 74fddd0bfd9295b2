#include "widgets/onTap.h"

#include <numbers>

#include "engine/picture.h"
#include "widgets/PressTracker.h"

namespace ovri {
namespace {

constexpr double SHRUNK = 0.98, BRIGHT = 2, DARK = 0.4;
constexpr double LONG_PRESS_TIME = 0.15, CLICK_DISTANCE = 20;
constexpr std::string_view LONG_PRESS_TIMER = "longPress";

/// How far the finger is from its start, on the axis where that is more.
double strayed(const Touch& touch) {
    const Point way = touch.at - touch.start;
    return std::max(std::abs(way.x), std::abs(way.y));
}

/// Tints a picture, or the pictures in a plain node. Grey ones are left alone: a tint would replace their filter.
void tintPictures(Node& node, double factor) {
    if (auto* picture = dynamic_cast<Picture*>(&node)) {
        if (!picture->gray()) setTint(*picture, factor);
        return;
    }
    for (const auto& child : node.children()) tintPictures(*child, factor);
}

class TapRecogniser {
public:
    TapRecogniser(Node& node, const TapOptions& options, Handler<const Touch&> tapped)
        : _node(node), _options(options), _tapped(std::move(tapped)) {
        if (_options.look.get() == &node) _options.look.reset();  // the node must not keep itself alive
    }

    bool follow(const Touch& touch) {
        if (touch.phase == Phase::Began) {
            if (_options.swallow && !inArea(touch.at)) return false;
            _lost = false;
        }
        _lost = _lost || strayed(touch) > _options.limit;
        const auto change = _tracker.follow(touch, !_lost && _node.shown() && inArea(touch.at));
        showPress(touch, change);
        if (change.tapped) _tapped(touch);
        return true;
    }

private:
    bool inArea(Point at) const { return !_options.diamond || insideDiamond(_node.toAnchored(at), *_options.diamond); }

    void showPress(const Touch& touch, const PressTracker::Change& change) {
        Node& look = _options.look ? *_options.look : _node;
        if (_options.press == Press::Shrink) {
            shrink(look, touch);
        } else if (_options.press != Press::None) {
            if (change.pressed) tintPictures(look, _options.press == Press::Brighten ? BRIGHT : DARK);
            if (change.released) tintPictures(look, 1);
        }
    }

    /// The scale holds until the finger lifts, so that a row does not twitch when its list begins to move.
    void shrink(Node& look, const Touch& touch) {
        if (touch.phase == Phase::Began) {
            _restingScale = {look.scaleX(), look.scaleY()};
            look.setScale(_restingScale.x * SHRUNK, _restingScale.y * SHRUNK);
        } else if (touch.over()) {
            look.setScale(_restingScale.x, _restingScale.y);
        }
    }

    Node& _node;
    TapOptions _options;
    Handler<const Touch&> _tapped;
    PressTracker _tracker;
    Point _restingScale{1, 1};
    bool _lost = false;
};

void timeLongPress(Node& node, Point start, const Handler<Point>& longPress) {
    node.every(LONG_PRESS_TIMER, 0, [&node, start, longPress, held = 0.0](const Tick& tick) mutable {
        held += tick.dt;
        if (held <= LONG_PRESS_TIME + TIME_TOLERANCE) return;
        node.cancel(LONG_PRESS_TIMER);
        longPress(start);
    });
}

}  // namespace

void onTap(Borrowed<Node> node, const TapOptions& options, Handler<const Touch&> tapped) {
    node->setSwallow(options.swallow);
    node->onTouch([recogniser = std::make_shared<TapRecogniser>(*node, options, std::move(tapped))](
                      const Touch& touch) { return recogniser->follow(touch); });
}

void onTap(Borrowed<Node> node, Handler<const Touch&> tapped) {
    onTap(node, {}, std::move(tapped));
}

Ref<Node> create45Touch(Borrowed<Node> parent, Size footprint, Callback tapped, double z) {
    const double width = (footprint.width + footprint.height) / std::numbers::sqrt2;
    auto area = put<Node>(parent, {.name = "container", .width = width, .height = width / 2, .anchor = CENTER, .z = z});
    onTap(area, {.diamond = footprint, .swallow = false}, std::move(tapped));
    return area;
}

void registerLongPressAndClickEvent(Borrowed<Node> node, LongPressListeners listeners) {
    node->cancel(LONG_PRESS_TIMER);
    node->setSwallow(false);
    node->onTouch([&node = *node, listeners = std::move(listeners)](const Touch& touch) {
        if (touch.phase == Phase::Began) timeLongPress(node, touch.start, listeners.longPress);
        if (!touch.over()) return true;

        const bool wasLong = !node.hasTimer(LONG_PRESS_TIMER);
        node.cancel(LONG_PRESS_TIMER);
        if (touch.phase == Phase::Cancelled) return true;
        const bool quick = touch.held < LONG_PRESS_TIME - TIME_TOLERANCE;
        if (wasLong) {
            listeners.pressEnd(touch.at);
        } else if (quick && strayed(touch) < CLICK_DISTANCE && checkCollision(node, touch.at) && touch.takeTap()) {
            listeners.click(touch.at);
        }
        return true;
    });
}

bool checkCollision(Borrowed<Node> node, Point point) {
    return node->worldBox().contains(point);
}

}  // namespace ovri
