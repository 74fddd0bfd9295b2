/*
 * Fills a list with the player's friends and opens a talk with the one tapped. The page asks
 * FriendsManager for them when it loads, and the list reads them from there again when the reply
 * arrives. A tapped row reports id and name to onGotoSingleChat().
 */
#include "ovri/module/chatModule/page/FriendListPage.h"

#include "ovri/manager/FriendsManager.h"
#include "ovri/module/chatModule/ChatModData.h"
#include "ovri/module/chatModule/view/ChatFriendCell.h"
#include "widgets/ListOf.h"

namespace ovri {

FriendListPage::FriendListPage(Borrowed<Node> container) : ChatPage(container) {
    // The header goes first, since listArea() below leaves room for it.
    putBackHeader("好友列表");
    const auto list = put<ListOf<ChatFriendCell, FriendsInfo>>(
        _root, {.viewRect = listArea(), .empty = "您没有任何好友，快去添加好友吧"});
    list->source = [] { return the<FriendsManager>().getFriendsInfo(); };
    list->makeCell = [this] {
        return make<ChatFriendCell>([this](Int64 id, const String& name) { onGotoSingleChat(id, name); });
    };
    _list = list;
}

void FriendListPage::registerAll() {
    addEvent<FriendsInfoRsp>([this] { _list->reload(Keep::Place); });
}

void FriendListPage::doLoad(const LoadData&) {
    the<FriendsManager>().reqGetFriendsInfo();
}

/// The row springs back first. Of two quick taps the first counts.
void FriendListPage::onGotoSingleChat(Int64 id, const String& name) {
    // Id and name are copied, so the delayed call does not depend on the row.
    after("onGotoSingleChat", 0.1, [id, name] { dispatchEvent(CHAT_SHOW_TAB, {ChatTab::TALK, id, name}); });
}

}  // namespace ovri
