#include "ovri/module/prisonerCampModule/CapitulatePanel.h"

#include "ovri/manager/PrisonerCampManager.h"

namespace ovri {

CapitulatePanel::CapitulatePanel(Borrowed<Node> window) : TabPage(window) {
    _list = put<ListOf<CapitulatingCell, CapitulateInfo>>(body(), {.empty = getLang("prisonerCamp_noQueue")});
    _list->source = [] { return the<PrisonerCampManager>().getCapitulateList(); };
}

void CapitulatePanel::refresh() {
    _list->reload(Keep::Place);
}

}  // namespace ovri
