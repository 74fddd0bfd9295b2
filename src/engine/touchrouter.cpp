#include "engine/touchrouter.h"

#include <algorithm>

#include "engine/hittest.h"
#include "engine/holed.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "engine/stage.h"
#include "engine/wheel.h"

namespace ovri {
namespace {

/// Whether the clip of an ancestor keeps this place from the node.
bool clippedAway(const Node& node, Point at) {
    for (const Node* above = node.parent(); above; above = above->parent()) {
        if (above->clip() && !above->worldTransform().bounds(*above->clip()).contains(at)) return true;
    }
    return false;
}

bool isOpen(const Node& node, Point at) {
    const auto* mask = dynamic_cast<const Holed*>(&node);
    return mask && mask->isOpenAt(at);
}

}  // namespace

void TouchRouter::route(const TouchInput& input) {
    deliverCancels();
    if (input.phase != Phase::Moved) _attention.noteFinger();
    if (input.phase != Phase::Began) return follow(input);
    // A finger cannot come down twice: its end must have been lost.
    follow({Phase::Cancelled, input.at, input.finger});
    const bool mayTap = canTap(input.at);
    Finger& finger = _fingers[input.finger] = {.start = input.at, .mayTap = mayTap, .place = input.at, .still = now()};
    mayTap ? begin(input.finger, input.at, May::Tap) : _attention.noteHaste();
    if (const Node* control = controlAt(input.at)) finger.control = control->weak_from_this();
}

bool TouchRouter::canTap(Point at) const {
    return _attention.canMean(at, controlAt(at));
}

const Node* TouchRouter::controlAt(Point at) const {
    const auto swallowers = swallowersAt(at);
    const auto found = std::ranges::find_if(swallowers, [at](const Node* node) { return !isOpen(*node, at); });
    return found == swallowers.end() ? nullptr : *found;
}

const Node* TouchRouter::frontAt(Point at) const {
    const auto swallowers = swallowersAt(at);
    return swallowers.empty() ? nullptr : swallowers.front();
}

bool TouchRouter::routeWheel(Point at, double turn) {
    std::vector<Receiver> receivers;
    collect({&_root, nullptr}, {}, at, receivers);
    for (const auto [node, view] : receivers) {
        auto* target = dynamic_cast<WheelTarget*>(node);
        if (target && target->followWheel(turn)) return true;
        if (node->_swallow && !view) break;
    }
    return false;
}

std::vector<const Node*> TouchRouter::swallowersAt(Point at) const {
    std::vector<Receiver> receivers;
    collect({&_root, nullptr}, {}, at, receivers);
    std::vector<const Node*> swallowers;
    for (const auto [node, view] : receivers) {
        if (node->_swallow) swallowers.push_back(node);
    }
    return swallowers;
}

void TouchRouter::letSettle(Node& node) {
    _attention.letSettle(node);
    for (const auto& [number, finger] : _fingers) {
        if (isWithin(finger.control.lock().get(), &node)) spoilTap(number);
    }
}

void TouchRouter::cancel(const Node& node) {
    if (const Ref<Hold> hold = holdOf(node)) hold->cancelled = true;
}

void TouchRouter::cancelAll() {
    for (const Ref<Hold>& hold : _holds) hold->cancelled = true;
}

void TouchRouter::deliverCancels() {
    for (;;) {
        const auto found = std::ranges::find_if(_holds, [](const Ref<Hold>& hold) { return lost(*hold); });
        if (found == _holds.end()) return;
        const Ref<Hold> hold = *found;
        update(hold->first, Phase::Cancelled, hold->first.at);
        finish(*hold, Phase::Cancelled);
    }
}

/// A palm or a thumb that rests on the glass leaves a key or a list to the next finger; but the map takes both, and
/// what wants to be held is held.
bool TouchRouter::rests(const Hold& hold) const {
    constexpr double REST = 0.5;
    const bool takesBoth = hold.node->_activity && hold.node->_activity->fingersHandler;
    if (takesBoth || hold.first._gesture->soleHolder) return false;
    const auto finger = _fingers.find(hold.first.finger);
    return finger != _fingers.end() && secondsSince(finger->second.still) >= REST;
}

void TouchRouter::begin(int finger, Point at, May may) {
    Touch touch;
    touch.finger = finger;
    touch.at = touch.previous = touch.start = at;
    touch._gesture->began = now();
    touch._gesture->tapTaken = may == May::OnlyDrag;
    std::vector<Receiver> receivers;
    collect({&_root, nullptr}, {}, at, receivers);
    for (const Receiver& receiver : receivers) {
        const Ref<Hold> hold = holdOf(*receiver.node);
        if (!hold || !rests(*hold)) continue;
        // For this holder alone it was no tap: a building would count one that is cancelled.
        hold->first._gesture = std::make_shared<Touch::Gesture>(*hold->first._gesture);
        hold->first.markScrolled();
        hold->cancelled = true;
    }
    deliverCancels();

    const Node* onlyWithin = nullptr;
    for (const auto [node, view] : receivers) {
        if (onlyWithin && node != onlyWithin && view != onlyWithin) continue;
        if (!node->touchEnabled() || !node->shown()) continue;
        const bool swallowed = offer(*node, touch) && node->_swallow;
        deliverCancels();
        if (touch._gesture->soleHolder || (swallowed && !view)) return;
        if (swallowed) onlyWithin = view;
    }
}

/// Appends the nodes that want touches at this place, in the reverse of the drawing order.
void TouchRouter::collect(Receiver receiver, const Transform& outer, Point at, std::vector<Receiver>& found) {
    const Node& node = *receiver.node;
    if (!node.visible()) return;
    const Transform toWorld = outer * node.toParent();
    const bool insideClip = node.clip() && toWorld.bounds(*node.clip()).contains(at);
    const auto& children = node.children();
    const Node* view = !receiver.view && node._scrolls ? &node : receiver.view;

    auto child = insideClip || !node.clip() ? children.rbegin() : children.rend();
    for (; child != children.rend() && (*child)->z() >= 0; ++child) collect({child->get(), view}, toWorld, at, found);
    if (node.touchEnabled()) {
        const std::optional<Rect> area = insideClip ? std::nullopt : node.extent(toWorld);
        if (insideClip || (area && area->contains(at))) found.push_back(receiver);
    }
    for (; child != children.rend(); ++child) collect({child->get(), view}, toWorld, at, found);
}

/// True if the touch counts as claimed.
bool TouchRouter::offer(Node& node, Touch touch) {
    touch._holder = &node;
    if (const Ref<Hold> hold = holdOf(node)) {
        if (isOpen(node, touch.at)) return false;
        join(*hold, touch);
        return true;
    }
    // It holds on trial, so that a handler which switches its own node off is cancelled like any other.
    const auto hold = std::make_shared<Hold>(Hold{&node, touch});
    _holds.push_back(hold);
    if (tell(*hold, Phase::Began)) return true;
    std::erase(_holds, hold);
    return false;
}

void TouchRouter::join(Hold& hold, const Touch& touch) {
    if (hold.second || !hold.node->_activity || !hold.node->_activity->fingersHandler) return;
    hold.second = touch;
    update(hold.first, Phase::Moved, hold.first.at);
    tell(hold, Phase::Moved);
}

void TouchRouter::follow(const TouchInput& input) {
    const auto found = _fingers.find(input.finger);
    if (found == _fingers.end()) return;
    Finger& finger = found->second;
    if ((input.at - finger.place).length() > TAP_SLIP) finger.place = input.at, finger.still = now();
    const bool strays = input.phase == Phase::Moved && (input.at - finger.start).length() > TAP_SLIP;
    if (strays && !std::exchange(finger.drags, true) && !finger.mayTap) {
        begin(input.finger, finger.start, May::OnlyDrag);
    }
    if (input.phase == Phase::Ended && finger.mayTap) {
        // It doesn't mean what has come over or under it meanwhile.
        if (controlAt(finger.start) != finger.control.lock().get()) spoilTap(input.finger);
        if (!finger.drags) _attention.noteTap(finger.start, finger.control);
    }

    for (const Ref<Hold>& hold : std::vector(_holds)) {
        if (lost(*hold)) continue;
        if (hold->first.finger == input.finger) {
            followFirst(*hold, input, finger.drags);
        } else if (hold->second && hold->second->finger == input.finger) {
            followSecond(*hold, input);
        }
        deliverCancels();
    }
    if (input.phase != Phase::Moved) _fingers.erase(found);
}

/// From now on it may drag, but taps nothing.
void TouchRouter::spoilTap(int finger) {
    for (const Ref<Hold>& hold : _holds) {
        if (hold->first.finger == finger) hold->first._gesture->tapTaken = true;
    }
}

/// A thumb that slips over the edge of a list, or of the screen, still taps.
void TouchRouter::followFirst(Hold& hold, const TouchInput& input, bool drags) {
    const bool outside = drags && clippedAway(*hold.node, input.at);
    if (outside && input.phase == Phase::Moved) return;
    const Phase phase = outside ? Phase::Cancelled : input.phase;
    update(hold.first, phase, input.phase == Phase::Cancelled ? hold.first.at : input.at);
    if (hold.second) update(*hold.second, phase, hold.second->at);
    hold.first.over() ? finish(hold, phase) : void(tell(hold, phase));
}

void TouchRouter::followSecond(Hold& hold, const TouchInput& input) {
    update(hold.first, Phase::Moved, hold.first.at);
    update(*hold.second, input.phase, input.at);
    const Node* sole = hold.second->_gesture->soleHolder;
    if (hold.second->over() || (sole && sole != hold.node)) hold.second.reset();
    tell(hold, Phase::Moved);
}

/// The hold is gone before the handler runs, so nothing that it does can cancel the touch again.
void TouchRouter::finish(Hold& hold, Phase phase) {
    hold.cancelled = true;
    std::erase_if(_holds, [&hold](const Ref<Hold>& other) { return other.get() == &hold; });
    tell(hold, phase);
}

void TouchRouter::update(Touch& touch, Phase phase, Point at) {
    touch.phase = phase;
    touch.previous = std::exchange(touch.at, at);
    touch.held = secondsSince(touch._gesture->began);
}

/// The handler's answer; one that fails has refused.
bool TouchRouter::tell(const Hold& hold, Phase phase) {
    const Node::Activity* activity = hold.node->_activity.get();
    const auto single = activity ? activity->touchHandler : nullptr;
    const auto several = activity ? activity->fingersHandler : nullptr;
    bool answer = !single && !several;
    if (single) guarded([&] { answer = (*single)(hold.first); });
    if (several) guarded([&] { answer = (*several)({phase, hold.first, hold.second}); });
    return answer;
}

bool TouchRouter::lost(const Hold& hold) {
    const Node* sole = hold.first._gesture->soleHolder;
    return hold.cancelled || (sole && sole != hold.node);
}

Ref<TouchRouter::Hold> TouchRouter::holdOf(const Node& node) const {
    const auto found = std::ranges::find(_holds, &node, &Hold::node);
    return found == _holds.end() ? nullptr : *found;
}

void spendTap() {
    stage().touches().attention().spendTap();
}

std::optional<Point> placeOfTap() {
    return stage().touches().attention().placeOfTap();
}

void noteAnswer(Point at) {
    stage().touches().attention().noteAnswer(at);
}

bool isMeantFor(const String& question) {
    return stage().touches().attention().isMeantFor(question);
}

void resumeTap() {
    stage().touches().attention().noteFinger();
}

void letSettle(Node& node) {
    stage().touches().letSettle(node);
}

std::vector<const Node*> swallowersAt(Point at) {
    return stage().touches().swallowersAt(at);
}

const Node* frontAt(Point at) {
    return stage().touches().frontAt(at);
}

bool isWithin(const Node* node, const Node* ancestor) {
    while (node && node != ancestor) node = node->parent();
    return node;
}

}  // namespace ovri
