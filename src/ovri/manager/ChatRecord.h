#pragma once

#include <optional>

#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

enum class ChatChannel : UInt16 { Private = 1, World, Legion };

/// A text, or with a `voiceId` a voice clip.
struct ChatContent {
    String msg;           // with chat tags
    UInt32 sendTime = 0;  // by the sender's clock
    std::optional<UInt32> voiceId;
    String voiceData;
    UInt32 duration = 0;
    FIELDS(msg, sendTime, voiceId, voiceData, duration)
};

/// Something said on a channel.
struct ChatRecord {
    static constexpr UInt16 HORN = 1;

    UInt16 channel = 0;
    UInt16 noticeType = 0;
    ChatPlayerInfo senderInfo;
    ChatContent contentInfo;
    Int64 toId = 0;     // the receiver of a private one
    String toRoleName;  // the partner of a private one
    UInt64 serial = 0;  // rises with each record that is listed; not stored
    FIELDS(channel, noticeType, senderInfo, contentInfo, toId, toRoleName)

    bool isOn(ChatChannel wanted) const { return ChatChannel(channel) == wanted; }
    bool isVoice() const { return contentInfo.voiceId.has_value(); }
    bool isFromSystem() const { return senderInfo.playerId == 0; }
};

/// The data of CHAT_SHOW_NOTICE.
struct NoticePost {
    Int64 id = 0;
    ChatRecord chatData;
    FIELDS(id, chatData)
};

}  // namespace ovri
