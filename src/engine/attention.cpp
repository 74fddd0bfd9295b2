#include "engine/attention.h"

#include <algorithm>

#include "engine/hittest.h"
#include "engine/loop.h"
#include "engine/picture.h"
#include "engine/touchrouter.h"

namespace ovri {
namespace {

constexpr double DOUBLE_TAP = 0.3;  // no player can have seen in that time what a tap has brought
constexpr double REACTION = 0.5;    // until he has seen it and can hold back a finger that goes on tapping
constexpr double FINGERTIP = 40;

String wordsOf(const Node& node) {
    String words = node.shownText();
    std::erase_if(words, [](char letter) { return letter >= '0' && letter <= '9'; });
    return words;
}

/// A plate with nothing but a number, such as the red one in the corner of an icon.
bool isCount(const Node& node) {
    if (node.children().size() != 1) return false;
    const Node& number = *node.children().front();
    return !number.shownText().empty() && wordsOf(number).empty();
}

/// Of what the control is about, such as the row around it.
Int64 tagOf(const Node& control) {
    const Node* node = &control;
    while (node->tag == 0 && node->parent()) node = node->parent();
    return node->tag;
}

}  // namespace

double secondsSince(double moment) {
    constexpr double STEPS_A_SECOND = 1e5;
    return std::max(0.0, std::round((now() - moment) * STEPS_A_SECOND) / STEPS_A_SECOND);
}

String lookOf(const Node& node) {
    const String look = wordsOf(node);
    const auto* picture = dynamic_cast<const Picture*>(&node);
    return picture && !picture->hasActions() && !isCount(node) ? look + picture->file() : look;
}

Sight Sight::of(std::vector<const Node*> controls) {
    if (controls.empty()) return {};
    Sight sight{.front = controls.back()->weak_from_this(), .tag = tagOf(*controls.back())};
    for (const Node* control : controls) {
        sight.look += lookOf(*control);
        for (const auto& part : control->children()) {
            if (part->visible()) sight.look += lookOf(*part);
        }
    }
    sight.controls = std::move(controls);
    return sight;
}

bool Sight::operator==(const Sight& other) const {
    return isSameNode(other) && look == other.look && tag == other.tag && controls == other.controls;
}

bool Sight::isSameNode(const Sight& other) const {
    return !front.owner_before(other.front) && !other.front.owner_before(front);
}

bool Sight::isLike(const Sight& other) const {
    return tag == other.tag && (isSameNode(other) || look == other.look);
}

bool Sight::isOutdated() const {
    const Ref<const Node> control = front.lock();
    return control && tagOf(*control) != tag;
}

Aim Attention::aimAt(Point at) {
    Aim aim{.at = at, .began = now(), .meant = _touches.sightAt(at), .grasp = graspAt(at)};
    if (wasTapped(at)) aim.isQuick = secondsSince(std::exchange(_last->touched, now())) < DOUBLE_TAP;
    return aim;
}

void Attention::noteFinger() {
    _fingerIn = loop().frame();
}

void Attention::beginTap(const Aim& aim) {
    _last = Tap{.aim = aim, .touched = aim.began, .ended = loop().frame(), .seen = aim.meant};
    _isTapping = true;
}

void Attention::watch() {
    constexpr double LONGEST = 30;  // who taps as seldom as that is in no haste
    constexpr UInt64 AT_ONCE = 2;   // frames
    std::erase_if(_surprises, [](const Surprise& surprise) { return now() - surprise.at >= REACTION; });
    if (_last && now() - _last->touched > LONGEST) _last.reset();
    if (!_last) return;
    Sight sight = _touches.sightAt(_last->aim.at);
    if (sight == _last->seen) return;
    // Who closes one window after another, or ticks a box, knows what his tap brings. An answer may come at any time.
    const Aim& aim = _last->aim;
    _last->isExpected = loop().frame() - _last->ended <= AT_ONCE && sight.isLike(aim.meant);
    _last->changed = _last->isExpected ? aim.began : now();
    _last->changedIn = loop().frame();
    _last->seen = std::move(sight);
}

bool Attention::wasTapped(Point at) const {
    return _last && (at - _last->aim.at).length() <= FINGERTIP;
}

Grasp Attention::graspAt(Point at) const {
    constexpr UInt64 FRAMES = 6;  // the one in which a window is built may itself take that long
    constexpr double RHYTHM = 1;  // a finger that pauses for longer has waited for what it taps
    if (!wasTapped(at)) return graspOfNews(at);
    const Tap& last = *_last;
    const Aim& aim = last.aim;
    if (last.spent && secondsSince(aim.began) < DOUBLE_TAP) return Grasp::Blind;

    const double pause = secondsSince(last.touched), age = secondsSince(last.changed);
    const Sight sight = _touches.sightAt(aim.at);
    if (sight != aim.meant) {
        // What has nothing to read, such as the dark beside a window, is known by its place.
        const bool isKnown = last.isExpected || sight.look.empty();
        const bool isSeen = age >= (isKnown || pause >= RHYTHM ? DOUBLE_TAP : REACTION);
        if (sight != last.seen || !isSeen || loop().frame() - last.changedIn < FRAMES) return Grasp::Blind;
        if (!isKnown && age < REACTION) return Grasp::Unread;
    }
    const bool isNew = !sight.readsLike(aim.meant) || (aim.grasp == Grasp::Unread && aim.isQuick);
    return isNew && pause < RHYTHM ? Grasp::Unread : Grasp::Read;
}

void Attention::letSettle(const Node& node) {
    if (_fingerIn != loop().frame()) _surprises.push_back({node.weak_from_this(), now()});
}

Grasp Attention::graspOfNews(Point at) const {
    if (_surprises.empty()) return Grasp::Read;
    const Ref<const Node> front = _touches.sightAt(at).front.lock();
    // The latest are at the end.
    const auto found = std::find_if(_surprises.rbegin(), _surprises.rend(), [&](const Surprise& surprise) {
        return isWithin(front.get(), surprise.node.lock().get());
    });
    if (found == _surprises.rend()) return Grasp::Read;
    return secondsSince(found->at) < DOUBLE_TAP ? Grasp::Blind : Grasp::Unread;
}

void Attention::spendTap() {
    if (_isTapping) _last->spent = true;
}

}  // namespace ovri
