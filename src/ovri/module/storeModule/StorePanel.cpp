/*
 * Fills its list with the goods that StoreManager sorts under the tab's number, and sends
 * STAR_PLAY_OPEN_EFFECT after each reload.
 */
#include "ovri/module/storeModule/StorePanel.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/StoreManager.h"

namespace ovri {

StorePanel::StorePanel(Borrowed<Node> window, int tab) : TabPage(window) {
    _list = put<ListOf<StoreCell, ShopCfg>>(body(), {.empty = getLang("bag_noItems_Tips")});
    _list->source = [tab] { return the<StoreManager>().getShopItemsBySort(tab); };
}

void StorePanel::refresh() {
    _list->reload();
    dispatchEvent(EventName::STAR_PLAY_OPEN_EFFECT);
}

}  // namespace ovri
