#pragma once

#include "ovri/module/chatModule/page/BaseChatPage.h"

namespace ovri {

/// What the legion says, or the way into one.
class GroupChatPage : public BaseChatPage {
public:
    explicit GroupChatPage(Borrowed<Node> container);

private:
    void registerAll() override;
    void doLoad(const LoadData&) override;
    const ChatRecords& source() const override { return the<ChatManager>().getChatList(ChatChannel::Legion); }
    void showMembership(bool isMember);

    Ref<Node> _invitation;
};

}  // namespace ovri
