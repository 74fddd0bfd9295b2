/*
 * Shrinks the free area of a window as strips are cut from it and puts each strip beside the body
 * in the same parent.
 */
#include "ovri/module/common/layout/Body.h"

namespace ovri {

Rect Body::below(double fromTop) {
    return {0, 0, display::width(), display::height() - fromTop};
}

Ref<Body> Body::putIn(Node& root, const Rect& area) {
    auto body = make<Body>();
    body->setPosition(area.origin());
    body->setSize(area.size());
    root.add(body, 1);
    return body;
}

Ref<Footer> Body::footer(const Footer::Options& options) {
    Footer::Options wide = options;
    wide.width = width();
    return put<Footer>(bottom(Footer::HEIGHT), wide);
}

Ref<Node> Body::top(double strip) {
    setSize({width(), height() - strip});
    // Read after the shrinking: the body's new top is the strip's lower edge.
    return put<Node>(*parent(), {.x = x(), .y = box().top(), .width = width(), .height = strip, .z = z()});
}

Ref<Node> Body::bottom(double strip) {
    setSize({width(), height() - strip});
    // The strip takes the old lower edge: cutting 84 off a body at y 0 moves the body to 84 and
    // leaves the strip at 0.
    setY(y() + strip);
    return put<Node>(*parent(), {.x = x(), .y = y() - strip, .width = width(), .height = strip, .z = z()});
}

}  // namespace ovri
