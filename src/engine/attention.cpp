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
    if (control != _last->control.lock().get()) return secondsSince(_last->touched) >= TO_SEE;
    return !_last->hasOrdered || secondsSince(_last->ended) >= TO_SEE;
}

void Attention::noteHaste() {
    if (_last) _last->touched = now();
}

void Attention::noteFinger() {
    _fingerIn = loop().frame();
}

void Attention::noteTap(Point at, const Weak<const Node>& control) {
    const bool goesOn = _last && isSamePlace(at, _last->at) && secondsSince(_last->ended) < TO_READ;
    _known.reset();
    if (goesOn) _known = std::move(_last->questions);
    if (isNews(control.lock().get(), TO_READ)) _known.emplace();
    _last = Tap{.at = at, .control = control, .ended = now(), .touched = now()};
}

bool Attention::isTapping() const {
    return _last && _fingerIn == loop().frame();
}

void Attention::spendTap() {
    if (isTapping()) _last->hasOrdered = true;
}

bool Attention::isMeantFor(const String& question) {
    if (!isTapping()) return true;
    _last->questions.insert(question);
    return !_known || _known->contains(question);
}

void Attention::letSettle(const Node& node) {
    std::erase_if(_news, [](const News& each) { return secondsSince(each.since) >= TO_READ; });
    if (_fingerIn != loop().frame()) _news.push_back({node.weak_from_this(), now()});
}

bool Attention::isNews(const Node* control, double seconds) const {
    return std::ranges::any_of(_news, [&](const News& each) {
        return secondsSince(each.since) < seconds && isWithin(control, each.node.lock().get());
    });
}

}  // namespace ovri
