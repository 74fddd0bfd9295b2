#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/prisonerCampModule/PrisonerCell.h"

namespace ovri {

/// The cards of all groups that the prison holds.
class PrisonerPanel : public TabPage {
public:
    explicit PrisonerPanel(Borrowed<Node> window);
    void refresh() override { _list->reload(Keep::Place); }

private:
    Ref<GridOf<PrisonerCell, PrisonerInfo>> _list;
};

}  // namespace ovri
