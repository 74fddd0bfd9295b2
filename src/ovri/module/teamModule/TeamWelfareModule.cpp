/*
 * Holds the three welfare tabs and keeps the page on view up to date with the team manager's data.
 * Requests go out on opening, on a change of tab, after activity welfare is claimed and when a
 * screen in SOURCES is unloaded. The replies end in updateTab1, which in spite of its name
 * refreshes the selected page, whichever that is.
 */
#include "ovri/module/teamModule/TeamWelfareModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/teamModule/TeamWelfareTab1Panel.h"
#include "ovri/module/teamModule/TeamWelfareTab2Panel.h"
#include "ovri/module/teamModule/TeamWelfareTab3Panel.h"

namespace ovri {
namespace {

/// The screens in which the numbers on these pages change.
constexpr std::string_view SOURCES[] = {"TeamDonateMod", "TeamStoreMod", "JTChapterMod", "RewardAllotMod"};

}  // namespace

void TeamWelfareModule::registerAll() {
    addEvents<CorpsWelfareInfoRsp, CorpsLvUpRsp, CorpsInfoRsp>(*this, [this] { updateTab1(); });
    addEvent<CorpsWelfareReceiveRsp>([this](CorpsWelfareReceiveRsp& reply) {
        updateTab1();
        // The reply doesn't tell what is left.
        if (reply.welType == TeamManager::ACTIVITY_WELFARE) the<TeamManager>().reqCorpselfareInfoReq();
    });
    addEvent(UNLOADED, [](const String& screen) {
        if (std::ranges::count(SOURCES, screen) > 0) the<TeamManager>().reqCorpselfareInfoReq();
    });
}

void TeamWelfareModule::initUI() {
    setTitle(getLang("team_welfareTitle"));
    // The tabs must be added in the order of the enum Tab, which starts at 1, as the selected
    // index is compared with it.
    addTab(getLang("team_Tab1"), [this] { return makePage<TeamWelfareTab1Panel>(); });
    addTab(getLang("team_Tab2"), [this] { return makePage<TeamWelfareTab2Panel>(); });
    addTab(getLang("team_Tab3"), [this] { return makePage<TeamWelfareTab3Panel>(); });
    if (!the<TeamManager>().getMyTeamInfo()) the<TeamManager>().reqCorpsInfoReq();
}

void TeamWelfareModule::doLoad(const LoadData& data) {
    TabWindow::doLoad(data);
    // onSelectedTabFun leaves ACTIVITY out, so opening the window on that tab has to ask here.
    if (selectedIndex() == ACTIVITY) the<TeamManager>().reqCorpselfareInfoReq();
}

void TeamWelfareModule::onSelectedTabFun(int index) {
    updateTab1();
    if (index != ACTIVITY) the<TeamManager>().reqCorpselfareInfoReq();
}

void TeamWelfareModule::updateTab1() {
    const auto& welfare = the<TeamManager>().getWelfareData();
    // Without data there is no mark. A status of 0 means that the daily gifts can still be taken,
    // the same test by which the house's page sets its button.
    setUnread(HOUSE, welfare && welfare->dWelfareStatus == 0);
    // There may be no page for the tab yet, and then there is nothing to refresh.
    if (TabPage* shown = page(selectedIndex())) shown->refresh();
}

SCREEN(TeamWelfareModule)

}  // namespace ovri
