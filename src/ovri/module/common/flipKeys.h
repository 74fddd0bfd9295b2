#pragma once

#include "widgets/UINewPageView.h"

namespace ovri {

struct FlipKeys {
    Point middle;
    double spread = 0;     // from the middle to each key
    Handler<int> turning;  // hears the page that is coming
};

/// Two arrows, "left" and "right", that slide to the neighbouring page. They do nothing during a slide,
/// nor at the ends of a view that has any.
void putFlipKeys(Borrowed<Node> parent, const Ref<UINewPageView>& pages, const FlipKeys& keys);

}  // namespace ovri
