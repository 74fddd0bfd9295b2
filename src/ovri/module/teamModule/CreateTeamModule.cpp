/*
 * Offers the list of legions and the founding form as two tabs. The list is told to begin whenever
 * its tab is selected; the form needs no such call.
 */
#include "ovri/module/teamModule/CreateTeamModule.h"

#include "ovri/module/teamModule/CreateTeamPanel.h"
#include "ovri/module/teamModule/TeamListPanel.h"

namespace ovri {

void CreateTeamModule::initUI() {
    setTitle(getLang("team_1001"));
    addTab(getLang("team_1002"), [this] { return makePage<TeamListPanel>(TeamCell::Mode::Browser); });
    addTab(getLang("team_1003"), [this] { return makePage<CreateTeamPanel>(); });
}

void CreateTeamModule::onSelectedTabFun(int index) {
    if (auto* list = dynamic_cast<TeamListPanel*>(page(index))) list->begin();
}

SCREEN(CreateTeamModule)

}  // namespace ovri
