#include "ovri/module/prisonerCampModule/PrisonerPanel.h"

#include "ovri/manager/PrisonerCampManager.h"

namespace ovri {

PrisonerPanel::PrisonerPanel(Borrowed<Node> window) : TabPage(window) {
    _list =
        put<GridOf<PrisonerCell, PrisonerInfo>>(body(), {.columns = 2, .gap = 6, .empty = "暂无战俘，请前往战场抓获"});
    _list->source = [] { return the<PrisonerCampManager>().getPrisonerList(); };
}

}  // namespace ovri
