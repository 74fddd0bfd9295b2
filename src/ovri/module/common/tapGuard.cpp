#include "ovri/module/common/tapGuard.h"

namespace ovri {

void guardFromSecondTap(Borrowed<Node> parent, const Rect& place) {
    constexpr double TIME = 0.3, OVER_ALL_KEYS = 1000;
    const auto guard = put<Node>(parent, {.x = place.x,
                                          .y = place.y,
                                          .width = place.width,
                                          .height = place.height,
                                          .anchor = BOTTOM_LEFT,
                                          .z = OVER_ALL_KEYS});
    guard->setTouchEnabled(true);
    // The frame in which a scene or a window is built may itself take that long.
    guard->nextFrame("shown", [guard = guard.get()] { guard->after("end", TIME, [guard] { guard->dispose(); }); });
}

}  // namespace ovri
