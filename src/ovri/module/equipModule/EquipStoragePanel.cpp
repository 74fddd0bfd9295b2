/*
 * Lists the stored items of one type, with a footer that suits it. Batch work is dispatched as an
 * event for EquipModule to answer, while enlarging the store is confirmed in an alert and then
 * requested from the manager.
 */
#include "ovri/module/equipModule/EquipStoragePanel.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/BagManager.h"
#include "ovri/manager/EquipManager.h"
#include "ovri/module/alert.h"

namespace ovri {

namespace {

void onExpandHandler() {
    // At the largest size the player gets a message and no price is asked for.
    if (the<EquipManager>().isMax()) return showKey("equip_capacity_max");
    const auto [gold, places] = the<EquipManager>().getExpandCost();
    showAlert({.type = "EquipStoragePanel:onExpandHandler",
               .text = getLang("equip_expand_alert", gold, places),
               .today = true},
              [] { the<EquipManager>().reqExpandEquipBag(); });
}

String capacityText() {
    return getLang("equip_capacity", std::ssize(the<BagManager>().getEquipBagData(DaoJbiaoCfg::PARTS)),
                   the<EquipManager>().getMaxCapacity());
}

}  // namespace

EquipStoragePanel::EquipStoragePanel(Borrowed<Node> window, int tab) : TabPage(window), _tab(tab) {
    const auto decompose = redKey("batchDecompose", getLang("equip_batch_decompose"), [tab] {
        dispatchEvent(EventName::EQUIP_BATCH, EquipBatch{PartOperation::Decompose, tab});
    });
    // _footer is set for parts alone, as their note changes with the store. Fragments get a footer
    // that isn't kept, and materials get none.
    if (tab == DaoJbiaoCfg::PARTS) {
        _footer = body().footer({.notes = {capacityText()},
                                 .buttons = {blueKey("expand", getLang("equip_expand"), onExpandHandler), decompose}});
    } else if (tab == DaoJbiaoCfg::FRAGMENTS) {
        const auto compose = [] { dispatchEvent(EventName::EQUIP_BATCH, EquipBatch{PartOperation::Compose}); };
        body().footer({.buttons = {goldKey("batchCompose", getLang("equip_batch_compose"), compose), decompose}});
    }
    _list = put<ListOf<EquipStorageCell, ItemData>>(body(), {.empty = getLang("bag_noItems_Tips")});
    // Parts come from stored and the other types straight from the bag.
    _list->source = [tab] {
        return tab == DaoJbiaoCfg::PARTS ? the<EquipManager>().stored(tab) : the<BagManager>().getEquipBagData(tab);
    };
}

void EquipStoragePanel::refresh() {
    _list->reload(Keep::Place);
    // Needs the same test as the constructor, since _footer is empty on the other tabs.
    if (_tab == DaoJbiaoCfg::PARTS) _footer->setNotes({capacityText()});
}

}  // namespace ovri
