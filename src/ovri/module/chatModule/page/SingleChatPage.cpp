/*
 * Binds the common record list to one partner, whose id is both the key of the unread count and
 * the filter for new records.
 */
#include "ovri/module/chatModule/page/SingleChatPage.h"

#include "ovri/module/chatModule/ChatModData.h"
#include "ovri/module/common/chatText.h"

namespace ovri {

SingleChatPage::SingleChatPage(Borrowed<Node> container, Int64 partnerId, const String& partnerName)
    : BaseChatPage(container, partnerId), _partnerId(partnerId) {
    putBackHeader(shownName(partnerName));
}

void SingleChatPage::registerAll() {
    addEvent(ChatManager::ADDED.of(ChatTab::TALK), [this](const ChatRecord& record) {
        // The event is shared by all private talks, so records of other partners are dropped here.
        if (the<ChatManager>().getReceiverPlayerId(record) == _partnerId) onUpdateChatList(record);
    });
}

}  // namespace ovri
