/*
 * Gathers four views of the legion war behind one window and tells the server when the player
 * enters and leaves. Each tab fetches its data when selected, not when the window is built.
 */
#include "ovri/module/chapterModule/TeamBattleModule.h"

#include "ovri/core/request.h"
#include "ovri/module/armyModule/page/ArmySettingPage.h"
#include "ovri/module/chapterModule/panel/TeamBattleRankPanel.h"
#include "ovri/module/chapterModule/panel/TeamBattleReportPanel.h"
#include "ovri/module/chapterModule/panel/TeamWarTcgPanel.h"
#include "ovri/module/language.h"

namespace ovri {

void TeamBattleModule::initUI() {
    setTitle("军团混战");
    addTab("战报", [this] { return makePage<TeamBattleReportPanel>(); });
    addTab("部队现状", [this] {
        return makePage<ArmySettingPage>(ArmyPage::LegionWar, ArmyData{.enemyType = EnemyType::LegionWar});
    });
    addTab("战争科技", [this] { return makePage<TeamWarTcgPanel>(); });
    addTab("排行榜", [this] { return makePage<TeamBattleRankPanel>(); });
}

void TeamBattleModule::registerAll() {
    addEvent<CorpsWarTechLearningRsp>([] { showKey("team_1124"); });
}

void TeamBattleModule::doLoad(const LoadData& data) {
    // Sent before the tab opens, so it precedes the requests of the selected tab.
    request(CorpsWarEnterReq{});
    openTab(data);
}

// Pairs with the enter request and goes out however the window is closed.
void TeamBattleModule::doUnLoad(const LoadData& /*data*/, Unload /*how*/) {
    request(CorpsWarLeaveReq{});
}

// The indices follow the order of the addTab calls, counted from 1. Moving a tab means moving its
// Tab value too, or the casts here would meet the wrong page.
void TeamBattleModule::onSelectedTabFun(int index) {
    if (index == REPORTS) static_cast<TeamBattleReportPanel*>(page(index))->begin();
    if (index == TROOP) request(CorpsWarSettingInfoReq{});
    if (index == TECHNOLOGIES) request(CorpsWarTechInfoReq{});
    if (index == RANKS) static_cast<TeamBattleRankPanel*>(page(index))->begin();
}

SCREEN(TeamBattleModule)

}  // namespace ovri
