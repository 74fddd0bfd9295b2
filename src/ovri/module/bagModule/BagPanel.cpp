/*
 * Lists one tab's stacks by asking the BagManager for them at each reload, so a change of the bag
 * needs no bookkeeping here.
 */
#include "ovri/module/bagModule/BagPanel.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/BagManager.h"

namespace ovri {

BagPanel::BagPanel(Borrowed<Node> window, int tab) : TabPage(window) {
    _list = put<ListOf<BagCell, ItemData>>(body(), {.empty = getLang("bag_noItems_Tips")});
    _list->source = [tab] { return the<BagManager>().getBaseBagItemsBySort(tab); };
}

void BagPanel::followBag() {
    _list->reload(Keep::Place);
}

void BagPanel::refresh() {
    _list->reload();
    // Sent after the reload, so that listeners find the new entries.
    dispatchEvent(EventName::STAR_PLAY_OPEN_EFFECT);
}

}  // namespace ovri
