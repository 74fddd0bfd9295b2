/*
 * Supplies the world channel's records from ChatManager to the list of BaseChatPage, which is made
 * when the page loads.
 */
#pragma once

#include "ovri/module/chatModule/page/BaseChatPage.h"

namespace ovri {

/// What the whole server says.
class WorldChatPage : public BaseChatPage {
public:
    explicit WorldChatPage(Borrowed<Node> container);

private:
    void registerAll() override;
    void doLoad(const LoadData&) override { createListView(); }
    const ChatRecords& source() const override { return the<ChatManager>().getChatList(ChatChannel::World); }
};

}  // namespace ovri
