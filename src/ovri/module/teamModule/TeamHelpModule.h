#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/teamModule/TeamHelpCell.h"

namespace ovri {

/// The members' calls for help with a building or a research, to be answered one by one or all at once.
class TeamHelpModule : public BaseWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void refreshList();

    Ref<Footer> _footer;
    Ref<ListOf<TeamHelpCell, TeamHelpInfo>> _list;
};

}  // namespace ovri
