/*
 * Shows a single piece of the good; the empty tap handler gives the row its press effect without
 * an action.
 */
#include "ovri/module/storeModule/BuyItemCell.h"

#include "widgets/onTap.h"

namespace ovri {

BuyItemCell::BuyItemCell(const Options& options) : ListRow({.width = options.width, .height = 130}) {
    detail().setStyle({22, Text::BODY.colour});
    showItem(options.itemId, 1);
    onTap(*this, {.press = Press::Shrink}, [] {});
}

}  // namespace ovri
