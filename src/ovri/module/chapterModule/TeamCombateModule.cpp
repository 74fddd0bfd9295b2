/*
 * Shows three lists of war reports through one panel class, told apart by the WarReports value
 * each tab passes.
 */
#include "ovri/module/chapterModule/TeamCombateModule.h"

#include "ovri/module/chapterModule/panel/TeamBattleReportPanel.h"

namespace ovri {

void TeamCombateModule::initUI() {
    setTitle("军团战战报");
    constexpr std::pair<const char*, WarReports> TABS[] = {
        {"全服战报", WarReports::All}, {"军团战报", WarReports::Legion}, {"个人战报", WarReports::Own}};
    // The lambda takes its own copy of the list's kind, since it may run after the loop has ended.
    for (const auto& [label, list] : TABS)
        addTab(label, [this, list = list] { return makePage<TeamBattleReportPanel>(list); });
}

void TeamCombateModule::onSelectedTabFun(int index) {
    static_cast<TeamBattleReportPanel*>(page(index))->begin();
}

SCREEN(TeamCombateModule)

}  // namespace ovri
