/*
 * Opens a popup about one legion member, with his facts, ways to contact him and the powers the
 * player has over him. doLoad copies the member and builds the sections; putContact and
 * putManagement keep the nodes that showFriendship and showRights redraw later. The actions send
 * requests, dispatch an event or open other screens, and the answers handled in registerAll
 * refresh the keys or close the screen. The copied member is not updated by those events, while
 * friendship and the player's own post are read afresh from the managers.
 */
#include "ovri/module/teamModule/MemberInfoModule.h"

#include "ovri/core/addEvents.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ChatManager.h"
#include "ovri/manager/FriendsManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/askAsMember.h"
#include "ovri/module/common/view/portrait.h"
#include "ovri/module/mailModule/WriteMailData.h"
#include "ovri/module/screens.h"
#include "ovri/module/teamModule/legionLayout.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

using namespace GameDef;

std::vector<String> factsOf(const CorpsMember& member) {
    return {join(verbatim(member.name), " #ffcc00VIP", member.vip),
            postName(member.corpsPost),
            join(member.rank),
            join(member.lv),
            shortNumber(member.power),
            join(member.personalGX),
            member.online == 0 ? getLang("team_1204", formatTime(member.offlineTime)) : getLang("team_1052")};
}

void impeach() {
    askAsMember({.type = "MemberInfoModule.TanHe", .text = getLang("team_tanHeTips", commonSettings().tanhecost)},
                [] { the<TeamManager>().reqCorpsImpeachChiefReq(); });
}

}  // namespace

void MemberInfoModule::registerAll() {
    addEvents<FriendsAddRsp, FriendsDeleteRsp>(*this, [this] { showFriendship(); });
    addEvents<CorpsKickoutRsp, CorpsDemiseChiefRsp>(*this, [this] { close(); });
    // A notice about the player's attributes may bring another post, on which the keys depend.
    addEvent<PlayerAttrNotify>([this] { showRights(); });
    addEvent<CorpsImpeachChiefRsp>([this] {
        showKey("team_tanHeSuc");
        the<TeamManager>().reqCorpsMemberListReq();
        close();
    });
}

void MemberInfoModule::doLoad(const LoadData& data) {
    const auto* member = data.as<CorpsMember>();
    // Without a member there is nothing to build, so it closes before a popup is made.
    if (!member) return close();
    _member = *member;

    Column& column = popup({.title = getLang("team_1075"), .width = 620}).column();
    const auto card = put<ButtonRow>(put<Section>(column, {.width = column.width()}));
    putPortrait(*card, {.head = _member.head}, 120);
    putFacts(*put<Column>(card, {.gap = 2}), "team_1050", factsOf(_member), 380);
    putContact(column);
    putManagement(column);
}

void MemberInfoModule::putContact(Column& column) {
    _contact =
        put<ButtonRow>(put<Section>(column, {.title = getLang("mail_btnLianXi_label"), .width = column.width()}),
                       {.buttons = {blueKey("write", getLang("mail_title_text2"), [this] { writeMail(); }),
                                    blueKey("talk", getLang("world_detial_chat"), [this] { talk(); }),
                                    blueKey("friend", getLang("friend_1023"), [this] { onClickBtnAddFriends(); })}});
    // Needs _contact, so it comes after the row is made.
    showFriendship();
}

void MemberInfoModule::putManagement(Column& column) {
    std::vector keys{blueKey("appoint", getLang("team_1021"), [this] { appoint(); }),
                     blueKey("handOver", getLang("team_1023"), [this] { handOver(); }),
                     redKey("expel", getLang("team_1022"), [this] { expel(); }),
                     redKey("impeach", getLang("team_10231"), impeach)};
    for (auto& key : keys) key.width = BUTTON_SIZE_2.width;
    _management = put<Section>(column, {.title = getLang("team_1020"), .width = column.width()});
    _powers = put<ButtonRow>(_management, {.buttons = keys, .gap = 16});
    // The offline time comes from the copied member, which stays the same while the screen is
    // open, so this is set once here and not in showRights().
    setGray(_powers->button("impeach"), _member.offlineTime < TeamManager::IMPEACHABLE_AFTER);
    showRights();
}

void MemberInfoModule::showFriendship() {
    const bool isFriend = the<FriendsManager>().isMyFriends(_member.roleId);
    UIPushButton& key = _contact->button("friend");
    key.setButtonImageAll(isFriend ? BUTTON_RED : BUTTON_BLUE);
    key.setButtonLabelString(getLang(isFriend ? "friend_1024" : "friend_1023"));
}

void MemberInfoModule::showRights() {
    const int ownPost = the<TeamManager>().post();
    const bool rules = ownPost == CORPS_POS_1;
    // CORPS_POS_1 may appoint, hand over and expel; CORPS_POS_2 may expel only a member at
    // CORPS_POS_3. The impeach key depends on the member's post alone. So a CORPS_POS_2 player
    // looking at another CORPS_POS_2 sees no section, and looking at CORPS_POS_1 sees just the
    // impeach key.
    const bool expels = rules || (ownPost == CORPS_POS_2 && _member.corpsPost == CORPS_POS_3);
    const bool impeaches = _member.corpsPost == CORPS_POS_1;
    _powers->button("appoint").setVisible(rules);
    _powers->button("handOver").setVisible(rules);
    _powers->button("expel").setVisible(expels);
    _powers->button("impeach").setVisible(impeaches);
    _management->setVisible(expels || impeaches);
    // The note explains the grey key: it uses the same limit, given in days, and is cleared
    // otherwise.
    const bool mustWait = impeaches && _member.offlineTime < TeamManager::IMPEACHABLE_AFTER;
    _management->setNote(mustWait ? getLang("team_tanHeLater", TeamManager::IMPEACHABLE_AFTER / DAY) : "");
}

void MemberInfoModule::writeMail() {
    open("WriteEMailMod", WriteMailData{.name = _member.name, .title = getLang("world_hello")});
    close();
}

void MemberInfoModule::talk() {
    // The qualified name is needed, since plain close() here closes this screen.
    ovri::close("ChatMod");  // one that is open lies under the legion's window
    the<ChatManager>().PrivateChat(_member.roleId, _member.name);
    close();
}

void MemberInfoModule::onClickBtnAddFriends() const {
    auto& friends = the<FriendsManager>();
    // A friend is removed after a question; anyone else goes straight to tryToAdd(). The callback
    // holds the id alone and so does not need this screen to live on.
    if (friends.isMyFriends(_member.roleId)) {
        showAlert(
            {.type = "MemberInfoModule.onClickBtnAddFriends", .text = getLang("friend_1025", verbatim(_member.name))},
            [id = _member.roleId] { the<FriendsManager>().reqFriendsDeleteReq(id); });
    } else {
        friends.tryToAdd(_member.roleId);
    }
}

void MemberInfoModule::appoint() {
    // Sends no request itself; the member goes out with the event and the screen closes at once.
    dispatchEvent(EventName::TEAM_APPOINT_ALERT, _member);
    close();
}

void MemberInfoModule::handOver() const {
    // The screen stays open after the question; CorpsDemiseChiefRsp closes it through
    // registerAll().
    askAsMember({.type = "MemberInfoModule.ZhuanRang", .text = getLang("team_1098", verbatim(_member.name))},
                [id = _member.roleId] { the<TeamManager>().reqCorpsDemiseChiefReq(id); });
}

void MemberInfoModule::expel() const {
    askAsMember({.type = "MemberInfoModule.tipsQuitMember",
                 .text = getLang("team_1097", verbatim(_member.name)),
                 .today = true},
                [id = _member.roleId] { the<TeamManager>().reqCorpsKickoutReq(id); });
}

SCREEN(MemberInfoModule)

}  // namespace ovri
