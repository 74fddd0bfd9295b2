/*
 * Passes each new world record to the common list without a filter, and goes to the last one when
 * CHAT_CLICK_WORLD is sent.
 */
#include "ovri/module/chatModule/page/WorldChatPage.h"

#include "ovri/module/chatModule/ChatEvents.h"
#include "ovri/module/chatModule/ChatModData.h"

namespace ovri {

WorldChatPage::WorldChatPage(Borrowed<Node> container) : BaseChatPage(container, ChatTab::WORLD) {}

void WorldChatPage::registerAll() {
    addEvent(ChatManager::ADDED.of(ChatTab::WORLD), [this](const ChatRecord& record) { onUpdateChatList(record); });
    addEvent(CHAT_CLICK_WORLD, [this] { onGotoLast(); });
}

}  // namespace ovri
