/*
 * Lets the player tick receivers among legion members or friends and sends them packets from one
 * stack. Both sources are turned into Contacts, so one list serves both tabs. The ticks live in
 * _ticked by role id, apart from the cells, and give() matches them with the list's entries. A
 * successful answer closes the window; after another one it stays open with its ticks.
 */
#include "ovri/module/bagModule/GiveRedPacketsModule.h"

#include "ovri/manager/BagManager.h"
#include "ovri/manager/FriendsManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/util/sortBy.h"

namespace ovri {
namespace {

// The values are the indices of the tab group, in the order of its labels.
enum Tab { LEGION = 1, FRIENDS };

/// The strongest first.
std::vector<Contact> receiversOf(int tab) {
    std::vector<Contact> contacts;
    if (tab == LEGION) {
        for (const CorpsMember& member : the<TeamManager>().getMemberList()) {
            // The member list includes the player, who is no receiver.
            if (member.roleId == the<RoleManager>().getRoleId()) continue;
            contacts.push_back({member.roleId, member.name, member.head, member.lv, member.power});
        }
    } else {
        for (const FriendsInfo& other : the<FriendsManager>().getFriendsInfo()) {
            contacts.push_back({other.id, other.name, other.head, other.level, other.power});
        }
    }
    sortBy(contacts, descending(&Contact::power));
    return contacts;
}

}  // namespace

void GiveRedPacketsModule::registerAll() {
    addEvent<CorpsMemberListRsp>([this] {
        // The answer brings the legion's tab to the front, even if the player has gone to the
        // friends. showTab() is called as well, since the members may be new although the tab is
        // the same.
        _tabs->setSelectedIndex(LEGION);
        showTab();
    });
    addEvent<BagUseRedpacketRsp>([this](BagUseRedpacketRsp& reply) {
        showKey(reply.result == 1 ? "activity_1118" : "activity_1119");
        if (reply.result == 1) close();
    });
}

void GiveRedPacketsModule::doLoad(const LoadData& data) {
    const auto* stack = data.as<ItemData>();
    if (!stack) return close();
    _packets = *stack;

    Column& column = popup({.title = getLang("bag_1005")}).column();
    const double width = column.width();
    _tabs = put<UICheckBoxButtonGroup>(column, {.name = "receivers",
                                                .labels = {getLang("team_1001"), getLang("mail_btnLabel_friend")},
                                                .spacing = 4,
                                                .selected = LEGION,
                                                .changed = [this] { showTab(); }});
    _list = put<ListOf<ContactsCell, Contact>>(column,
                                               {.empty = getLang("bag_noReceivers"), .width = width, .height = 500});
    _list->source = [this] { return receiversOf(_tabs->getSelectedIndex()); };
    _list->makeCell = [this, width] {
        return make<ContactsCell>(width, [this](const Contact& contact, bool ticked) { tick(contact.roleId, ticked); });
    };
    // The tick is taken from _ticked at each fill, so a cell filled for another contact doesn't
    // keep the old mark.
    _list->fill = [this](ContactsCell& cell, const Contact& contact) {
        cell.show(contact, _ticked.contains(contact.roleId));
    };
    put<Text>(column, {.text = getLang("activity_1117", _packets.count), .style = Text::GOLD, .align = Align::Centre});
    _giveButton = put<UIPushButton>(column, goldKey("give", getLang("bag_1006"), [this] { give(); }));
    // Shows the members known so far; the request below then brings the current list.
    showTab();
    if (the<RoleManager>().isInGroup()) the<TeamManager>().reqCorpsMemberListReq();
}

void GiveRedPacketsModule::showTab() {
    // Cleared before the reload, because filling the cells reads it. Ticks thus don't survive a
    // change of tab, and no receiver is sent who is out of view.
    _ticked.clear();
    _list->reload();
    _giveButton->setGray(_list->entries().empty());
}

void GiveRedPacketsModule::tick(Int64 roleId, bool ticked) {
    if (ticked) {
        _ticked.insert(roleId);
    } else {
        _ticked.erase(roleId);
    }
}

void GiveRedPacketsModule::give() const {
    std::vector<Int64> receivers;
    // Walks the entries rather than _ticked, so the receivers follow the list's order and an id
    // that is no longer listed drops out.
    for (const Contact& contact : _list->entries()) {
        if (_ticked.contains(contact.roleId)) receivers.push_back(contact.roleId);
    }
    // With 3 packets, 3 ticks pass and 4 are refused.
    if (receivers.size() > _packets.count) return showKey("activity_1120");
    if (receivers.empty()) return showKey("activity_1121");
    the<BagManager>().reqBagUseRedpacketReq(_packets.itemId, std::move(receivers));
}

SCREEN(GiveRedPacketsModule)

}  // namespace ovri
