/*
 * Builds two columns of a key over a price, whose keys call the same handler with different
 * payments, and leaves the amounts to show.
 */
#include "ovri/module/armyModule/cell/RepairKeys.h"

#include "ovri/module/common/layout/kit.h"

namespace ovri {

RepairKeys::RepairKeys(const Options& options) : ButtonRow({.gap = 8}) {
    // Each key's callback copies the handler, because the options need not outlive the
    // constructor.
    const auto& repair = options.repair;
    _gold = addWay(goldKey(options.name + "Gold", options.text, [repair] { repair(RepairPayment::Gold); }),
                   GameDef::ITEM_GOLD);
    _gems = addWay(blueKey(options.name + "Gems", options.text, [repair] { repair(RepairPayment::Gems); }),
                   GameDef::ITEM_GEM);
    arrange();
}

Ref<Price> RepairKeys::addWay(UIPushButton::Options key, Int64 currency) {
    // The key is as wide as its column, whatever width the caller's options had.
    key.width = BUTTON_SIZE_2.width;
    const auto way = put<Column>(*this, {.gap = 4, .width = BUTTON_SIZE_2.width});
    put<UIPushButton>(way, key);
    return put<Price>(way, {.itemId = currency});
}

void RepairKeys::show(Int64 gold, Int64 gems) {
    _gold->show(gold);
    _gems->show(gems);
}

}  // namespace ovri
