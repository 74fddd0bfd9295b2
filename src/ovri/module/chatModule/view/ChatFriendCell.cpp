/*
 * Shows one friend in a row of the list and reports a tap with his id and name.
 */
#include "ovri/module/chatModule/view/ChatFriendCell.h"

#include "ovri/module/language.h"
#include "ovri/net/Proto/Friends.h"

namespace ovri {

// The tap reads the two fields when it happens, so it reports the friend that show() set last.
ChatFriendCell::ChatFriendCell(std::function<void(Int64, const String&)> chosen)
    : ChatListRow(SIZE.height / 2, [this, chosen] { chosen(_id, _friendName); }) {}

void ChatFriendCell::show(const FriendsInfo& contact) {
    _id = contact.id;
    // The name is kept as it came; only the line below uses the form shownName() gives.
    _friendName = contact.name;
    _head->show({.head = contact.head});
    setLine(*_name,
            {vipMark(contact.vipLevel), nameRun(" " + shownName(contact.name)),
             nameRun(" " + getLang("common_role_level", contact.level), rgb(0xffcc00))},
            490);
}

}  // namespace ovri
