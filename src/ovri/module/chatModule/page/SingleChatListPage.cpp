/*
 * Lists the private talks that ChatManager keeps, under a bar that opens the list of friends.
 * show() reads the talks afresh at each choice of the tab; while the page is open, a new private
 * record reloads them and keeps the place.
 */
#include "ovri/module/chatModule/page/SingleChatListPage.h"

#include "ovri/module/chatModule/ChatModData.h"
#include "ovri/module/chatModule/view/SingleChatCell.h"
#include "widgets/ListOf.h"
#include "widgets/onTap.h"

namespace ovri {

SingleChatListPage::SingleChatListPage(Borrowed<Node> container) : ChatPage(container) {
    const auto header = putHeader("好友列表");
    header->setName("friends");
    put<Picture>(header, {.file = "image/chat/search.png", .x = 234, .y = header->height() / 2});
    onTap(header, {.press = Press::Shrink}, [] { dispatchEvent(CHAT_SHOW_TAB, {.tabId = ChatTab::FRIENDS}); });

    const auto list = put<ListOf<SingleChatCell, PrivateTalk>>(
        _root, {.viewRect = listArea(), .empty = "点击好友列表，找好友私聊吧"});
    list->source = [] { return the<ChatManager>().getSiLiaoList(); };
    _list = list;
}

void SingleChatListPage::registerAll() {
    addEvent(ChatManager::ADDED.of(ChatTab::TALK), [this] {
        // A hidden page can skip this, as show() reloads the list anyway.
        if (isPageShow()) _list->reload(Keep::Place);
    });
}

void SingleChatListPage::show() {
    ChatPage::show();
    _list->reload();
}

}  // namespace ovri
