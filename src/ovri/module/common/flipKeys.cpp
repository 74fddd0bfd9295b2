#include "ovri/module/common/flipKeys.h"

#include "widgets/UIPushButton.h"

namespace ovri {

void putFlipKeys(Borrowed<Node> parent, const Ref<UINewPageView>& pages, const FlipKeys& keys) {
    for (const int step : {-1, 1}) {
        const auto flip = [pages, step, turning = keys.turning] {
            const int page = pages->getNextPageIndex(static_cast<UINewPageView::Side>(step));
            if (pages->isTurning() || page < 1 || page > pages->getPageCount()) return;
            turning(page);
            pages->gotoPage(page, Turn::Smooth);
        };
        put<UIPushButton>(parent, {.name = step < 0 ? "left" : "right",
                                   .skin = "image/common/btn_flip.png",
                                   .flipX = step < 0,
                                   .x = keys.middle.x + step * keys.spread,
                                   .y = keys.middle.y,
                                   .click = flip});
    }
}

}  // namespace ovri
