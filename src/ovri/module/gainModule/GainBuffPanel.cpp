/*
 * Shows the CommanderManager's buff types as a scrolling list, whose lower edge moves when the bar
 * below is folded or opened.
 */
#include "ovri/module/gainModule/GainBuffPanel.h"

#include "ovri/manager/CommanderManager.h"

namespace ovri {
namespace {

Rect listArea(bool isBarOpen) {
    const double bottom = isBarOpen ? 130 : 45;
    // Folding the bar moves the lower edge from 130 to 45: the list grows by 85, while its top
    // stays put.
    return {4, bottom, 632, display::height() - 70 - bottom};
}

}  // namespace

GainBuffPanel::GainBuffPanel(const Options& options)
    : Node(options), _list(put<ListOf<GainBuffCell, Int32>>(*this, {.name = "buffs"})) {
    _list->source = [] { return the<CommanderManager>().getBuffTypeList(); };
    _list->setViewRect(listArea(true));
}

void GainBuffPanel::setScrollView(bool isBarOpen) {
    _list->setViewRect(listArea(isBarOpen));
    _list->reload();
}

}  // namespace ovri
