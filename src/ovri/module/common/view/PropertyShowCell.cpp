/*
 * Draws an icon, a shortened amount and a bar for its share of the most, all in the constructor; a
 * changed value needs a new cell.
 */
#include "ovri/module/common/view/PropertyShowCell.h"

#include "ovri/module/common/view/ItemCell.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/Bar.h"

namespace ovri {

PropertyShowCell::PropertyShowCell(const Options& options) {
    put<ItemCell>(*this, {.item = {options.itemId}, .isNum = false, .canClick = false, .size = 32});
    put<Label>(*this, {.text = shortNumber(options.value), .size = 16, .x = 47, .y = 6});
    put<Bar>(
        *this,
        {.padding = {}, .percent = percent(options.value, options.most), .x = 47, .y = -10, .width = 50, .height = 6});
}

}  // namespace ovri
