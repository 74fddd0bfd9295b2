/*
 * Assembles small decorations out of pictures, each by a free function that keeps no state.
 * putPlate adds to a parent that the caller has, while the others return a new node that the
 * caller must place.
 */
#include "ovri/module/common/Decor.h"

#include "ovri/module/common/DigitRow.h"
#include "ovri/util/NodeUtil.h"
#include "widgets/UIPushButton.h"

namespace ovri {

Ref<Picture> putPlate(Borrowed<Node> parent, Size size, const String& file) {
    return put<Picture>(
        parent,
        {.file = file, .insets = CELL_SCALE9_2, .width = size.width, .height = size.height, .anchor = BOTTOM_LEFT});
}

Ref<Node> createFrame(Size size, const String& corner) {
    struct Mark {
        Point place;  // as a fraction of the size
        double rotation;
        double scaleX;
    };
    // One picture serves all four corners by being turned and mirrored. It is anchored at its own
    // upper left, so that point stays on the frame's corner: with a size of 200 by 100, the upper
    // right mark is pinned at (200, 100) and mirrored to reach inwards.
    constexpr Mark MARKS[] = {{TOP_LEFT, 0, 1}, {TOP_RIGHT, 0, -1}, {BOTTOM_LEFT, -90, 1}, {BOTTOM_RIGHT, 90, -1}};

    auto frame = placed<Node>({.width = size.width, .height = size.height});
    for (const Mark& mark : MARKS) {
        auto picture = put<Picture>(
            frame,
            {.file = corner, .x = mark.place.x * size.width, .y = mark.place.y * size.height, .anchor = TOP_LEFT});
        picture->setRotation(mark.rotation);
        picture->setScale(mark.scaleX, 1);
    }
    return frame;
}

Ref<Node> createFullWindow(const String& titleImage, Callback close) {
    auto window = make<Node>();
    auto backdrop = put<Picture>(window, {.file = "image/vip_beijing.jpg"});
    scaleToSize(backdrop, screenSize());
    backdrop->setTouchEnabled(true);
    // The title and the button are measured from the middle of the screen, so the window must be
    // placed there.
    put<Picture>(window, {.file = titleImage, .x = display::c_left() + 160, .y = display::c_top() - 30});
    put<UIPushButton>(window, {.name = "back",
                               .skin = "#common/cm_but_fanhui_normal.png",
                               .x = display::c_right() - 50,
                               .y = display::c_top() - 40,
                               .click = std::move(close)});
    return window;
}

Ref<Node> createVipNode(int level, double scale) {
    // Callers must expect null here before they add the badge to anything.
    if (level == 0) return nullptr;
    auto badge = make<Node>();
    badge->setScale(scale);
    put<Picture>(badge, {.file = BUTTON_YELLOW});
    put<DigitRow>(badge, {.text = join(level), .type = NumType::Vip, .gap = {-3, 0}, .x = -2, .y = 7, .height = 20});
    return badge;
}

}  // namespace ovri
