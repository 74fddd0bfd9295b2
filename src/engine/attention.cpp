#include "engine/attention.h"

#include <algorithm>

#include "engine/hittest.h"
#include "engine/loop.h"
#include "engine/node.h"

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
    if (!_last || !isSamePlace(at, _last->at)) return true;
    if (control != _last->control.lock().get()) return secondsSince(_touched) >= TO_SEE;
    return !_last->isSpent || secondsSince(_last->began) >= TO_SEE;
}

void Attention::beginTouch(Point at, const Node* control, bool isMeant) {
    _touched = now();
    if (!isMeant) return;
    _before = std::move(_last);
    _last = Tap{.at = at, .began = now(), .isOnNews = isNews(control, TO_READ)};
    if (control) _last->control = control->weak_from_this();
}

void Attention::noteFinger() {
    _fingerIn = loop().frame();
}

bool Attention::isTapping() const {
    return _last && _fingerIn == loop().frame();
}

void Attention::spendTap() {
    if (isTapping()) _last->isSpent = true;
}

bool Attention::isMeantFor(const String& matter) {
    if (!isTapping()) return true;
    _last->matters.insert(matter);
    const bool goesOn = _before && isSamePlace(_last->at, _before->at) && _last->began - _before->began < TO_READ;
    return !_last->isOnNews && (!goesOn || _before->matters.contains(matter));
}

void Attention::letSettle(const Node& node) {
    std::erase_if(_news, [](const News& each) { return secondsSince(each.since) >= TO_READ; });
    if (_fingerIn != loop().frame()) _news.push_back({&node, now()});
}

bool Attention::isNews(const Node* control, double seconds) const {
    return std::ranges::any_of(
        _news, [&](const News& each) { return secondsSince(each.since) < seconds && isWithin(control, each.node); });
}

}  // namespace ovri
