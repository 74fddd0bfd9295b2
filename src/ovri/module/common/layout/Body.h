#pragma once

#include "ovri/module/common/layout/Footer.h"

namespace ovri {

/// The free area of a window or a page, at any height of screen: see their body(). A list, a grid or a rank table that
/// is put there without a size fills it. Take the footer and the strips first; the body is what is left.
///
///     _footer = body().footer({.buttons = {goldKey("claim", getLang("task_claimAll"), claimAll)}});
///     put<Section>(body().top(120), {.x = 320, .fromTop = 4, .height = 112});
///     _list = put<ListOf<TaskRow, Task>>(body());
class Body : public Node {
public:
    /// What a window's frame takes from the top of the screen, without and with tabs.
    static constexpr double TITLE_HEIGHT = 72, TABS_HEIGHT = 146;

    /// The screen below that height.
    static Rect below(double fromTop);
    static Ref<Body> putIn(Node& root, const Rect& area);

    Ref<Footer> footer(const Footer::Options& options);
    // Each cuts a strip of that height off the body.
    Ref<Node> top(double height);
    Ref<Node> bottom(double height);
};

}  // namespace ovri
