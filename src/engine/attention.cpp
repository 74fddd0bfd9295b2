#include "engine/attention.h"

#include <algorithm>

#include "engine/hittest.h"
#include "engine/loop.h"
#include "engine/stage.h"

namespace ovri {
namespace {

constexpr double TO_SEE = 0.3, TO_READ = 1;

bool isSamePlace(Point one, Point other) {
    constexpr double FINGERTIP = 40;
    return (one - other).length() <= FINGERTIP;
}

}  // namespace

double secondsSince(double moment) {
    constexpr double STEPS_A_SECOND = 1e5;
    return std::max(0.0, std::round((now() - moment) * STEPS_A_SECOND) / STEPS_A_SECOND);
}

bool Attention::canMean(Point at, const Node* control) const {
    if (isNews(control, TO_SEE)) return false;
    if (_taps.empty() || !isSamePlace(at, _taps.front().at)) return true;
    const Tap& last = _taps.front();
    if (control != last.control.lock().get()) return secondsSince(last.touched) >= TO_SEE;
    return !last.hasOrdered || secondsSince(last.ended) >= TO_SEE;
}

void Attention::noteHaste() {
    if (!_taps.empty()) _taps.front().touched = now();
}

void Attention::noteFinger() {
    _fingerIn = loop().frame();
}

void Attention::noteTap(Point at, const Weak<const Node>& control) {
    const auto before = std::ranges::find_if(_taps, [&](const Tap& each) {
        return secondsSince(std::max(each.ended, each.answered)) < TO_READ &&
               (isSamePlace(at, each.at) || control.lock() == each.control.lock());
    });
    _known.reset();
    if (before != _taps.end()) _known = before->questions;
    if (isNews(control.lock().get(), TO_READ)) _known.emplace();
    std::erase_if(_taps, [at](const Tap& each) { return isSamePlace(at, each.at); });
    _taps.insert(_taps.begin(), {.at = at, .control = control, .ended = now(), .touched = now()});
}

bool Attention::isTapping() const {
    return !_taps.empty() && _fingerIn == loop().frame();
}

void Attention::spendTap() {
    if (isTapping()) _taps.front().hasOrdered = true;
}

std::optional<Point> Attention::placeOfTap() const {
    return isTapping() ? std::optional(_taps.front().at) : std::nullopt;
}

void Attention::noteAnswer(Point at) {
    for (Tap& each : _taps) {
        if (isSamePlace(at, each.at)) each.answered = now();
    }
}

bool Attention::isMeantFor(const String& question) {
    if (!isTapping()) return true;
    _taps.front().questions.insert(question);
    return !_known || _known->contains(question);
}

void Attention::letSettle(Node& node) {
    if (_fingerIn != loop().frame()) node.activity().newSince = now();
}

/// Whether it, or what it lies in, has come so shortly ago.
bool Attention::isNews(const Node* control, double seconds) {
    for (; control; control = control->parent()) {
        if (control->_activity && secondsSince(control->_activity->newSince) < seconds) return true;
    }
    return false;
}

}  // namespace ovri
