#include "engine/touch.h"

#include <numbers>
#include <utility>

namespace ovri {

Ref<Touch::Gesture> Touch::newGesture() {
    return std::make_shared<Gesture>();
}

bool Touch::takeTap() const {
    return !std::exchange(_gesture->tapTaken, true);
}

void Touch::takeAlone() const {
    if (!_gesture->soleHolder) _gesture->soleHolder = _holder;
}

void Touch::markScrolled() const {
    _gesture->scrolled = _gesture->tapTaken = true;
}

bool Touch::scrolled() const {
    return _gesture->scrolled;
}

bool insideDiamond(Point offset, Size size) {
    constexpr double EDGE_SLACK = 1e-9;
    const double u = (offset.x - 2 * offset.y) / std::numbers::sqrt2;
    const double v = (offset.x + 2 * offset.y) / std::numbers::sqrt2;
    return std::abs(u) <= size.width / 2 + EDGE_SLACK && std::abs(v) <= size.height / 2 + EDGE_SLACK;
}

}  // namespace ovri
