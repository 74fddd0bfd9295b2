#pragma once

// Chat. All but ChatServerInfoReq and its reply travel on the chat connection.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// A voice message.
struct ChatVoiceContentInfo {
    UInt32 voiceId = 0;   // clip id, also the name of the clip's file on the device
    String voiceData;     // the recorded clip, as bytes
    UInt32 duration = 0;  // length in seconds
    UInt32 sendTime = 0;  // send time in whole seconds of the sender's clock
    FIELDS(voiceId, voiceData, duration, sendTime)
};

/// A chat text that came while the player was offline.
struct OfflineChatMessage {
    UInt16 noticeType = 0;  // 1 a horn message, 0 an ordinary one
    ChatPlayerInfo senderInfo;
    ChatContentInfo contentInfo;  // the text and its send time
    FIELDS(noticeType, senderInfo, contentInfo)
};

/// A voice message that came while the player was offline.
struct OfflineChatVoiceMessage {
    UInt16 noticeType = 0;  // as in OfflineChatMessage
    ChatPlayerInfo senderInfo;
    ChatVoiceContentInfo contentInfo;  // the voice clip and its send time
    FIELDS(noticeType, senderInfo, contentInfo)
};

/// Tells the chat server who the player is; again whenever the legion changes.
struct ChatRegisterReq {
    ChatPlayerInfo playerInfo;
    Int16 isFirst = 0;  // 1 when sent on connecting, 0 when sent again
    MESSAGE(10300, playerInfo, isFirst)
};

struct ChatRegisterRsp {
    MESSAGE(10301)
};

/// Sends a text to the chat server, which passes it on as ChatNotify.
struct ChatReq {
    UInt16 channel = 0;         // 1 private, 2 world, 3 legion
    UInt16 noticeType = 0;      // 0 from this client
    ChatPlayerInfo senderInfo;  // the player
    ChatContentInfo contentInfo;
    Int64 toId = 0;  // the partner's role id in channel 1, else 0
    MESSAGE(10302, channel, noticeType, senderInfo, contentInfo, toId)
};

/// One chat text.
struct ChatNotify {
    UInt16 channel = 0;     // 1 private, 2 world, 3 legion
    UInt16 noticeType = 0;  // 1 a horn message, 0 an ordinary one
    ChatPlayerInfo senderInfo;
    ChatContentInfo contentInfo;
    Int64 toId = 0;  // in channel 1 the receiver's role id
    MESSAGE(10303, channel, noticeType, senderInfo, contentInfo, toId)
};

/// A text from the system. The client does not listen.
struct ChatSystemNotify {
    UInt16 type = 0;
    ChatContentInfo contentInfo;
    MESSAGE(10305, type, contentInfo)
};

/// Asks the game server where the chat server listens.
struct ChatServerInfoReq {
    MESSAGE(10306)
};

struct ChatServerInfoRsp {
    String ip;        // not read: the chat server runs on the host of the game server
    UInt32 port = 0;  // the chat server's port
    MESSAGE(10307, ip, port)
};

/// Sends a voice message to the chat server, which passes it on as ChatVoiceNotify.
struct ChatVoiceReq {
    UInt16 channel = 0;
    ChatPlayerInfo senderInfo;
    ChatVoiceContentInfo contentInfo;
    Int64 toId = 0;  // the partner's role id in channel 1, else 0
    MESSAGE(10308, channel, senderInfo, contentInfo, toId)
};

/// One voice message.
struct ChatVoiceNotify {
    UInt16 channel = 0;
    ChatPlayerInfo senderInfo;
    ChatVoiceContentInfo contentInfo;
    Int64 toId = 0;  // the partner's role id in channel 1, else 0
    MESSAGE(10309, channel, senderInfo, contentInfo, toId)
};

/// Asks the chat server for the sound of a voice message.
struct ChatVoiceDataReq {
    UInt32 voiceId = 0;  // the clip to fetch
    MESSAGE(10310, voiceId)
};

struct ChatVoiceDataRsp {
    UInt32 voiceId = 0;  // the clip
    String voiceData;    // the clip's bytes
    UInt32 size = 0;     // not read
    UInt16 result = 0;   // 0 found; unlike every other result
    MESSAGE(10311, voiceId, voiceData, size, result)
};

/// Asks for the messages missed while offline. The client never does.
struct ChatOfflineReq {
    MESSAGE(10312)
};

/// The messages of one channel that came while the player was offline.
struct ChatOfflineNotify {
    Int16 channel = 0;                                      // the channel of all entries
    std::vector<OfflineChatMessage> messageList;            // text messages
    Int64 toId = 0;                                         // the receiver of all entries
    std::vector<OfflineChatVoiceMessage> voiceMessageList;  // voice messages
    MESSAGE(10313, channel, messageList, toId, voiceMessageList)
};

}  // namespace ovri
