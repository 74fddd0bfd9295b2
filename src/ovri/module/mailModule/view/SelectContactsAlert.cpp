/*
 * Lets the player tick contacts from four tabs and announces the chosen names by event. show
 * builds the popup and ends in showTab, which reloads the list for the current tab. The list pulls
 * its rows from contactsOf through its source, and the cells write their ticks into _ticked. Since
 * ticks are kept by name and not by cell, they survive a reload.
 */
#include "ovri/module/mailModule/view/SelectContactsAlert.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/FriendsManager.h"
#include "ovri/manager/MailManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "widgets/UICheckBoxButtonGroup.h"

namespace ovri {
namespace {

std::vector<Contact> contactsOf(int tab) {
    using enum SelectContactsAlert::Tab;
    std::vector<Contact> contacts;
    if (tab == LEGION) {
        for (const CorpsMember& member : the<TeamManager>().getMemberList()) {
            if (member.roleId != the<RoleManager>().getRoleId())
                contacts.push_back({member.roleId, member.name, member.head, member.lv, member.power});
        }
    } else if (tab == RECENT) {
        for (const RecentContacts& other : the<MailManager>().getContactsList())
            contacts.push_back({other.roleId, other.name, other.head, other.level, other.power});
    } else if (tab == BOOKMARKS) {
        // No power is passed on here, so the contact keeps the default of its type.
        for (const FriendsInfo& other : the<FriendsManager>().getCollectMemberList())
            contacts.push_back({other.id, other.name, other.head, other.level});
    } else {
        for (const FriendsInfo& other : the<FriendsManager>().getFriendsInfo())
            contacts.push_back({other.id, other.name, other.head, other.level, other.power});
    }
    // Recent and bookmarked contacts keep the order in which their manager gives them.
    if (tab == LEGION || tab == FRIENDS) sortBy(contacts, descending(&Contact::power));
    return contacts;
}

}  // namespace

void SelectContactsAlert::show() {
    // A popup that is still there is kept, ticks included; a disposed one is built anew.
    if (_box && !_box->isDisposed()) return;
    _box = showPopup("WriteEMailMod", {.title = getLang("mail_1058"), .width = 610}, LAYER::ALERT_LAYER);
    Column& column = _box->column();
    const double width = column.width();
    put<UICheckBoxButtonGroup>(column, {.name = "contacts",
                                        .labels = {getLang("team_1001"), getLang("mail_1059"), getLang("common_10004"),
                                                   getLang("mail_btnLabel_friend")},
                                        .spacing = 4,
                                        .selected = _tab,
                                        .changed = [this](int tab) { showTab(tab); }});
    _list = put<ListOf<ContactsCell, Contact>>(column,
                                               {.empty = getLang("mail_noContacts"), .width = width, .height = 510});
    // Reads _tab at each reload, so _tab must be set before the list is reloaded.
    _list->source = [this] { return contactsOf(_tab); };
    _list->makeCell = [this, width] {
        return make<ContactsCell>(width, [this](const Contact& contact, bool ticked) {
            _ticked.erase(contact.name);
            if (ticked) _ticked.insert(contact.name);
            // The box for all follows the single ticks: with 3 entries, 3 names in _ticked set it
            // and 2 clear it.
            _all->setButtonSelected(_ticked.size() == _list->entries().size());
        });
    };
    _list->fill = [this](ContactsCell& cell, const Contact& contact) {
        cell.show(contact, _ticked.contains(contact.name));
    };

    const auto bottom = put<Node>(column, {.width = width, .height = BUTTON_SIZE_3.height});
    const double middle = bottom->height() / 2;
    _all = put<UICheckBoxButton>(
        bottom, {.name = "all", .text = getLang("common_10027"), .x = 36, .y = middle, .click = [this] {
                     tickAll(_all->isButtonSelected());
                 }});
    _ok = put<UIPushButton>(bottom, goldKey("choose", getLang("mail_btnChoose_label"), [this] { confirm(); }));
    _ok->setPosition({width / 2, middle});
    // Comes last because it uses _all, _list and _ok.
    showTab(_tab);
}

void SelectContactsAlert::hide() {
    if (_box) _box->close();
}

void SelectContactsAlert::showTab(int tab) {
    _tab = tab;
    // Ticks belong to one tab, so a switch drops them and clears the box for all before the reload
    // draws the cells.
    _ticked.clear();
    _all->setButtonSelected(false);
    _list->reload();
    _ok->setGray(_list->entries().empty());
}

void SelectContactsAlert::refresh() {
    if (!_box || _box->isDisposed()) return;
    // Ticks stay here, even for a name that has gone from the list; confirm passes over it.
    _list->reload(Keep::Place);
    _ok->setGray(_list->entries().empty());
}

void SelectContactsAlert::tickAll(bool ticked) {
    _ticked.clear();
    if (ticked) {
        for (const Contact& contact : _list->entries()) _ticked.insert(contact.name);
    }
    _list->reload(Keep::Place);
}

// Walks the entries rather than _ticked, so the names go out in the order of the list. With
// nothing ticked, an empty vector is sent.
void SelectContactsAlert::confirm() const {
    std::vector<String> names;
    for (const Contact& contact : _list->entries()) {
        if (_ticked.contains(contact.name)) names.push_back(contact.name);
    }
    dispatchEvent(EventName::EMAIL_SEND_ROLENAEM, names);
}

}  // namespace ovri
