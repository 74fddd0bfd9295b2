#pragma once

#include "ovri/manager/ChatManager.h"
#include "ovri/module/chatModule/ChatModData.h"
#include "ovri/module/chatModule/view/chatRow.h"

namespace ovri {

class Badge;

/// For lists.
inline Int64 keyOf(const PrivateTalk& talk) {
    return the<ChatManager>().getReceiverPlayerId(talk.chatData);
}

/// A partner with the beginning of his talk's last words. A tap opens the talk.
class SingleChatCell : public ChatListRow {
public:
    SingleChatCell();

    void show(const PrivateTalk& talk);

private:
    ChatModData _talk;
    Ref<Label> _time;
    Ref<UIRichText> _preview;
    Ref<Badge> _unread;
};

/// The beginning of a text that fits such a row, with "..." after it. A tag counts for what it shows.
RichElements chatPreview(const ChatRecord& record);

}  // namespace ovri
