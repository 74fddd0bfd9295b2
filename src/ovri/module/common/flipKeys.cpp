/*
 * Puts one arrow for each direction, with step -1 for left and 1 for right. Target page and
 * visibility are worked out afresh from the page view whenever needed, so the keys keep no page
 * number of their own.
 */
#include "ovri/module/common/flipKeys.h"

#include "widgets/UIPushButton.h"

namespace ovri {

void putFlipKeys(Borrowed<Node> parent, const Ref<UINewPageView>& pages, const FlipKeys& keys) {
    for (const int step : {-1, 1}) {
        const auto next = [pages, step] { return pages->getNextPageIndex(static_cast<UINewPageView::Side>(step)); };
        const auto leadsOn = [pages, next] { return next() >= 1 && next() <= pages->getPageCount(); };
        const auto flip = [=, turning = keys.turning] {
            if (pages->isTurning() || !leadsOn()) return;
            // The handler hears the page before the slide starts.
            turning(next());
            pages->gotoPage(next(), Turn::Smooth);
        };
        const auto key = put<UIPushButton>(parent, {.name = step < 0 ? "left" : "right",
                                                    .skin = "image/common/btn_flip.png",
                                                    .flipX = step < 0,
                                                    .x = keys.middle.x + step * keys.spread,
                                                    .y = keys.middle.y,
                                                    .click = flip});
        // Asked at every update, so the arrows follow page changes made elsewhere.
        key->onUpdate([leadsOn, &key = *key](double) { key.setVisible(leadsOn()); });
    }
}

}  // namespace ovri
