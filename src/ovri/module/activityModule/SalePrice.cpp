/*
 * Puts two prices side by side, the full one faded under a stretched line and the paid one after
 * it.
 */
#include "ovri/module/activityModule/SalePrice.h"

#include "ovri/module/common/layout/Price.h"

namespace ovri {

SalePrice::SalePrice(const Options& options) : ButtonRow({.gap = 14}) {
    const auto full = put<Price>(*this, {.amount = options.price, .warns = false});
    // The line sticks out by 3 on either side: a price 60 wide gets a line of 66.
    put<Picture>(full, {.file = "image/activity/strike.png",
                        .stretch = true,
                        .x = full->width() / 2,
                        .y = full->height() / 2,
                        .width = full->width() + 6,
                        .height = 3,
                        .z = 1});
    full->setOpacity(170);
    put<Price>(*this, {.amount = options.paid});
}

}  // namespace ovri
