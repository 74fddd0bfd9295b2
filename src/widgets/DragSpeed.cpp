#include "widgets/DragSpeed.h"

#include "engine/loop.h"

namespace ovri {
namespace {

constexpr UInt64 FRAMES_TO_REST = 3;

}  // namespace

void DragSpeed::add(Point way) {
    if (const UInt64 frame = loop().frame(); frame != _frame) {
        _before = frame == _frame + 1 ? _latest : Point{};
        _latest = {};
        _frame = frame;
    }
    _latest += way;
}

Point DragSpeed::atRelease() const {
    const UInt64 idle = loop().frame() - _frame;
    if (idle > FRAMES_TO_REST) return {};
    // The frame in which the finger lifts holds only a part of a frame's way.
    return idle == 0 && _before.length() > _latest.length() ? _before : _latest;
}

}  // namespace ovri
