/*
 * Wraps TeamWarTcgPanel as the single tab of a window, requests the technologies when the tab is
 * selected, and answers a finished learning with a short message.
 */
#include "ovri/module/chapterModule/TeamWarTcgModule.h"

#include "ovri/core/request.h"
#include "ovri/module/chapterModule/panel/TeamWarTcgPanel.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/CorpsWar.h"

namespace ovri {

void TeamWarTcgModule::initUI() {
    setTitle("战争科技");
    addTab("战争科技", [this] { return makePage<TeamWarTcgPanel>(); });
}

void TeamWarTcgModule::registerAll() {
    addEvent<CorpsWarTechLearningRsp>([] { showKey("team_1124"); });
}

void TeamWarTcgModule::onSelectedTabFun(int /*index*/) {
    request(CorpsWarTechInfoReq{});
}

SCREEN(TeamWarTcgModule)

}  // namespace ovri
