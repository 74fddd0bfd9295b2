#pragma once

#include "widgets/UINewPageView.h"

namespace ovri {

struct FlipKeys {
    Point middle;
    double spread = 0;     // from the middle to each key
    Handler<int> turning;  // hears the page that is coming
};

/// Two arrows, "left" and "right", that slide to the neighbouring page. They do nothing during a slide, and one that
/// leads nowhere hides.
void putFlipKeys(Borrowed<Node> parent, const Ref<UINewPageView>& pages, const FlipKeys& keys);

}  // namespace ovri
