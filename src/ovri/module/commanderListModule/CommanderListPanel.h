#pragma once

#include "ovri/module/commanderListModule/CommanderListCell.h"
#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// All generals, or those who may fill the slot of an army.
class CommanderListPanel : public TabPage {
public:
    /// `purpose` tells what the window has last been opened for.
    CommanderListPanel(Borrowed<Node> window, std::function<CommanderListData()> purpose);

    void refresh() override { _list->reload(Keep::Place); }
    UIPushButton* getFightBtn() const;

private:
    Ref<ListOf<CommanderListCell, GeneralRow>> _list;
};

}  // namespace ovri
