/*
 * Holds the three pages of a legion member's window and opens the dialogs that they ask for by
 * event. Quit, appointment and notice dialogs share one slot. Choosing a tab starts the loading of
 * that page's data, while the window's own load asks for applications, technology and welfare.
 */
#include "ovri/module/teamModule/TeamModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/teamModule/AppointAlert.h"
#include "ovri/module/teamModule/MemberListPanel.h"
#include "ovri/module/teamModule/QuitTeamAlert.h"
#include "ovri/module/teamModule/TeamInfoPanel.h"
#include "ovri/module/teamModule/TeamListPanel.h"
#include "ovri/module/teamModule/TeamNoticeAlert.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

void TeamModule::initUI() {
    setTitle(getLang("team_1001"));
    // Tabs must be added in the order of the Tab enum, which counts from 1, because
    // onSelectedTabFun picks the page by that number.
    addTab(getLang("team_1081"), [this] { return makePage<TeamInfoPanel>(); });
    addTab(getLang("team_1082"), [this] { return makePage<MemberListPanel>(); });
    addTab(getLang("team_1083"), [this] { return makePage<TeamListPanel>(TeamCell::Mode::Member); });
}

void TeamModule::registerAll() {
    addEvent(EventName::TEAM_QUIT_APPLY_ALERT, [this] { askToQuit(); });
    addEvent(EventName::TEAM_APPOINT_ALERT, [this](const CorpsMember& member) {
        _dialog.show<AppointAlert>({.title = getLang("team_1021")}, member);
    });
    addEvent(EventName::TEAM_NOTICE_ALERT, [this](Int32 mode) {
        // The mode arrives as a plain number; anything other than CALL_UP is treated as RECRUIT.
        const bool callsUp = mode == TeamNoticeAlert::CALL_UP;
        _dialog.show<TeamNoticeAlert>({.title = getLang(callsUp ? "team_1169" : "team_1035")},
                                      callsUp ? TeamNoticeAlert::CALL_UP : TeamNoticeAlert::RECRUIT);
    });
    addEvent<PlayerAttrNotify>([this] {
        // A player can lose the lead while the window is open, and the members badge is then
        // cleared.
        if (!the<TeamManager>().isLeader()) setUnread(MEMBERS, 0);
    });
    addEvent<CorpsQuitRsp>([this] { close(); });
    addEvent<CorpsBuyCallupRsp>([] { showKey("mail_1038"); });
    addEvent<CorpsSendEMailRsp>([](CorpsSendEMailRsp& reply) {
        // Any other result shows no message here.
        if (reply.result == TeamManager::MAIL_SENT) showKey("mail_1038");
    });
}

void TeamModule::doLoad(const LoadData& data) {
    openTab(data);
    auto& team = the<TeamManager>();
    team.updateApplyJoinList();
    team.reqCorpsTechInfoReq();
    team.reqCorpselfareInfoReq();
}

void TeamModule::onSelectedTabFun(int index) {
    if (index == OWN_LEGION) the<TeamManager>().reqCorpsInfoReq();
    // The cast is unchecked, so this index must keep the page type that initUI gives it.
    if (index == MEMBERS) static_cast<MemberListPanel*>(page(index))->begin();
    if (index == ALL_LEGIONS) static_cast<TeamListPanel*>(page(index))->begin();
}

void TeamModule::askToQuit() {
    const auto* legion = the<TeamManager>().getMyTeamInfo();
    // The dialog needs the member count, so without a legion record it is not opened.
    if (!legion) return;
    _dialog.show<QuitTeamAlert>(
        {.title = getLang("common_10017"), .outside = Outside::Closes, .dim = DialogSlot::LIGHT_DIM},
        legion->curMemberNum);
}

SCREEN(TeamModule)

}  // namespace ovri
