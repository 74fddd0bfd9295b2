/*
 * Compares what the player owns of an item with what is needed, draws both under the icon and
 * returns the result.
 */
#include "ovri/module/common/view/OwnNeed.h"

#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BagManager.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/display.h"

namespace ovri {

OwnNeed::OwnNeed(const Options& options)
    : _icon(put<ItemCell>(*this, {.isNum = false, .size = options.size})),
      _amounts(put<Label>(*this, {.size = 18, .y = -options.size / 2 - 4, .anchor = TOP_CENTER})) {}

bool OwnNeed::show(Int64 itemId, Int64 needed) {
    // An id with a weapon row is counted in the armory, others in the bag.
    const Int64 owned = row<WuQiCfg>(itemId) ? the<ArmoryManager>().owned(itemId) : the<BagManager>().owned(itemId);
    // Clearing first keeps the last item's picture from staying when the new id has no row. Owning
    // exactly the needed amount counts as enough.
    _icon->clear();
    _icon->setItemDatas(itemId, owned);
    _amounts->setText(shortNumber(static_cast<double>(owned)) + "/" + shortNumber(static_cast<double>(needed)));
    _amounts->setColour(owned >= needed ? COLOR_2 : COLOR_6);
    return owned >= needed;
}

}  // namespace ovri
