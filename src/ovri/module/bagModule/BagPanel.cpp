#include "ovri/module/bagModule/BagPanel.h"

#include "engine/stage.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/BagManager.h"

namespace ovri {

BagPanel::BagPanel(Borrowed<Node> window, int tab) : TabPage(window) {
    _list = put<ListOf<BagCell, ItemData>>(body(), {.empty = getLang("bag_noItems_Tips")});
    _list->source = [tab] { return the<BagManager>().getBaseBagItemsBySort(tab); };
}

/// When a stack is used up, another comes under the finger that has just tapped.
void BagPanel::followBag() {
    const auto before = _list->entries().size();
    _list->reload(Keep::Place);
    if (_list->entries().size() != before) stage().touches().surprise();
}

void BagPanel::refresh() {
    _list->reload();
    dispatchEvent(EventName::STAR_PLAY_OPEN_EFFECT);
}

}  // namespace ovri
