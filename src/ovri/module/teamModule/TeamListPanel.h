#pragma once

#include "ovri/module/common/TabWindow.h"
#include "ovri/module/teamModule/LegionDialog.h"
#include "ovri/module/teamModule/TeamCell.h"

namespace ovri {

/// All legions, page by page.
class TeamListPanel : public TabPage {
public:
    TeamListPanel(Borrowed<Node> container, TeamCell::Mode mode);

    /// Starts again from the first page.
    void begin();

private:
    void registerAll() override;
    void updatePanel(Keep keep);

    Ref<ListOf<TeamCell, TeamCell::Entry>> _list;
    DialogSlot _dialog;
};

}  // namespace ovri
