/*
 * Shows one of three lists under tabs: members by post, members by contribution, or applicants. A
 * change of tab runs select(), which requests the list anew and at once builds heading and rows
 * from what TeamManager already holds. The replies are not read here; they make updatePanel()
 * reload the rows from the manager. _shown holds the tab in view and _post the player's post as
 * last seen, which checkPostChange() brings up to date along with the tabs and keys that depend on
 * it.
 */
#include "ovri/module/teamModule/MemberListPanel.h"

#include "ovri/core/addEvents.h"
#include "ovri/core/requestOnce.h"
#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/teamModule/ApplyCell.h"
#include "ovri/module/teamModule/TeamNoticeAlert.h"
#include "ovri/module/teamModule/legionLayout.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

void refuseAll() {
    // One request with 0 as its first argument serves for the whole list, and nothing is sent
    // while the manager counts no applications.
    auto& team = the<TeamManager>();
    if (team.getApplyNum() > 0) team.reqCorpsProcessApplyReq(0, TeamManager::REFUSE);
}

/// The legion's record does not count those who have come or gone since it was sent; the list does.
String ownHeadCount() {
    const auto& team = the<TeamManager>();
    const auto* legion = team.getMyTeamInfo();
    // A missing record and a level without a configuration row both end here, so headCount() below
    // gets a level known to have a row.
    if (!legion || !team.getTeamCfg(legion->corpsLv)) return "0/0";
    // An empty list counts as not yet received: with 0 listed and 18 in the record this shows 18,
    // with 20 listed and 18 in the record it shows 20.
    return headCount(team.getMemberNum() > 0 ? team.getMemberNum() : legion->curMemberNum, legion->corpsLv);
}

}  // namespace

MemberListPanel::MemberListPanel(Borrowed<Node> container) : TabPage(container) {
    const auto callUp = [] { dispatchEvent(EventName::TEAM_NOTICE_ALERT, TeamNoticeAlert::CALL_UP); };
    _footer = body().footer({.buttons = {redKey("refuseAll", getLang("team_1060"), refuseAll),
                                         goldKey("callUp", getLang("team_1169"), callUp)}});
    // The cast in the handler relies on List counting from 1 in the order of the labels, so that
    // index 3 is APPLICATIONS. A new or moved label needs the same change in the enum.
    _tabs = put<UICheckBoxButtonGroup>(body().top(54),
                                       {.name = "list",
                                        .labels = {getLang("team_1024"), getLang("team_1053"), getLang("team_1054")},
                                        .spacing = 4,
                                        .buttonSize = Size{124, 46},
                                        .labelSize = 20,
                                        .x = 12,
                                        .changed = [this](int index) { select(List(index)); }});
    // This strip outlives the headings put into it: select() disposes of the heading but keeps the
    // room.
    _headRoom = body().top(HEAD_ROOM);
}

void MemberListPanel::registerAll() {
    addEvents<CorpsMemberListRsp, CorpsApplyListRsp, CorpsApplyNotify, CorpsProcessApplyRsp, CorpsAppointRsp,
              CorpsKickoutRsp, CorpsDemiseChiefRsp>(*this, [this] { updatePanel(); });
    addEvent(REQUEST_FAILURES, [this] { updatePanel(); });
    addEvent<PlayerAttrNotify>([this] {
        // Attributes can change without touching the post; such notices end here and cost no
        // request.
        if (the<TeamManager>().post() == _post) return;
        checkPostChange();
        // checkPostChange() has already stored the new post, so this tests the present one: a
        // player who has just dropped to post 0 asks for no list.
        if (_post != 0) fetch();  // the list still shows the old posts
    });
}

void MemberListPanel::begin() {
    // Comes before the choice of tab because select() reads _post to decide on the call-up key.
    checkPostChange();
    const auto& team = the<TeamManager>();
    const bool someWait = team.isLeader() && team.getApplyNum() > 0;
    const List first = someWait ? APPLICATIONS : MEMBERS;
    // A tab that is already selected just gets fresh data. Otherwise the change of index leads to
    // select(), which does the fetching itself.
    if (_tabs->getSelectedIndex() == first) return fetch();
    _tabs->setSelectedIndex(first);
}

void MemberListPanel::select(List list) {
    // Must be set before fetch(), which picks its request by _shown.
    _shown = list;
    fetch();
    // Both are null on the first call. Later the old heading and list have to go before their
    // successors take the same places.
    for (const Ref<Node>& old : {_head, Ref<Node>(_list)}) {
        if (old) old->dispose();
    }
    _list = list == APPLICATIONS
                ? putApplicants()
                : putMembers(list == MEMBERS ? MemberCell::Shows::Post : MemberCell::Shows::Contribution);
    _footer->button("refuseAll").setVisible(list == APPLICATIONS);
    _footer->button("callUp").setVisible(list == MEMBERS && _post == GameDef::CORPS_POS_1);
    updatePanel();
}

void MemberListPanel::fetch() const {
    auto& team = the<TeamManager>();
    _shown == APPLICATIONS ? team.reqCorpsApplyListReq() : team.reqCorpsMemberListReq();
}

// The one value of shows settles columns, cell layout and source together, so heading and rows
// cannot disagree. The handlers copy it because they run long after this call has returned.
Ref<UIListView> MemberListPanel::putMembers(MemberCell::Shows shows) {
    _head = putHead(*_headRoom, MemberCell::columns(shows));
    const auto list = put<ListOf<MemberCell, CorpsMember>>(body(), {.name = "members"});
    list->makeCell = [shows] { return make<MemberCell>(shows); };
    list->source = [shows] {
        const auto& team = the<TeamManager>();
        return shows == MemberCell::Shows::Post ? team.getMemberList() : team.getWeekGongXianList();
    };
    // The handler is stored in the list itself, so a plain reference suffices; the cell also needs
    // its position in the list, not just the member.
    list->fill = [&list = *list](MemberCell& cell, const CorpsMember& member) {
        cell.show(member, list.indexOf(cell));
    };
    return list;
}

Ref<UIListView> MemberListPanel::putApplicants() {
    _head = putHead(*_headRoom, ApplyCell::columns());
    const auto list =
        put<ListOf<ApplyCell, CorpsApplyMember>>(body(), {.name = "applicants", .empty = getLang("team_noApplicants")});
    list->source = [] { return the<TeamManager>().getApplyList(); };
    return list;
}

void MemberListPanel::updatePanel() {
    // A reply or a failure can come in before the first select() has made a list.
    if (!_list) return;
    _list->reload(Keep::Place);
    if (_shown == APPLICATIONS) return _footer->setNotes({});
    _footer->setNotes({_shown == MEMBERS ? getLang("team_1096", ownHeadCount()) : getLang("team_1057")});
}

void MemberListPanel::checkPostChange() {
    const auto& team = the<TeamManager>();
    _post = team.post();
    _footer->button("callUp").setVisible(_post == GameDef::CORPS_POS_1);
    _tabs->getButtonAtIndex(APPLICATIONS)->setVisible(team.isLeader());
    // Runs last because the change of tab leads back into select(), which needs the new _post. A
    // player with post 0 is not moved to another tab.
    if (_shown == APPLICATIONS && !team.isLeader() && team.post() != 0) _tabs->setSelectedIndex(MEMBERS);
}

}  // namespace ovri
