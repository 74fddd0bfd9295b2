#pragma once

#include "ovri/manager/TeamBattleManager.h"
#include "ovri/module/chapterModule/cell/TeamCombateCell.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

class ShareMenu;

/// The battles of the legion war, as they are fought.
class TeamBattleReportPanel : public TabPage {
public:
    /// Of that list; without one the player chooses.
    explicit TeamBattleReportPanel(Borrowed<Node> window, std::optional<WarReports> only = {});

    /// Asks for the list anew. A player who may choose begins with all battles.
    void begin();
    void refresh() override;

private:
    void registerAll() override;
    void doUnLoad() override;
    void putMenu();
    void putList();
    void select(WarReports reports);
    void share(const String& link, Point at);

    WarReports _reports;
    bool _fromTop = true;  // at the next reload, since the rows are of another list
    Ref<UICheckBoxButtonGroup> _menu;
    Ref<ListOf<TeamCombateCell, CorpsWarBattlePair>> _list;
    Ref<ShareMenu> _shareMenu;
};

}  // namespace ovri
