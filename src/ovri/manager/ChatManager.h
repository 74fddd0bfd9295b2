#pragma once

#include <map>

#include "ovri/manager/BaseManager.h"
#include "ovri/net/NetSocket.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

enum class ChatChannel : UInt16 { Private = 1, World, Legion };

struct RichElement;

/// Something said on a channel.
struct ChatRecord {
    UInt16 channel = 0;
    ChatPlayerInfo senderInfo;  // player 0 is the system
    Int64 toId = 0;             // the receiver of a private one
    String toRoleName;
    String msg;  // with chat tags
    bool isVoice = false;
    FIELDS(channel, senderInfo, toId, toRoleName, msg, isVoice)
};

struct ChatState {
    std::optional<ChatRecord> last;
    std::map<ChatChannel, Int64> unread;
    std::unique_ptr<NetSocket> chatNet;
};

/// The connection to the chat server. The game goes on without it, so its loss is only logged.
class ChatManager : public Manager<ChatState> {
public:
    /// Listen to `.of(channel)`.
    static constexpr Event<ChatRecord> ADDED{"Chat_AddToList_"};
    static constexpr Event<int> UNREAD_CHANGED{"Chat_Update_Unread"};

    /// The answer opens the connection.
    void reqChatServerInfo();
    void disconnect() { _state.chatNet.reset(); }

    /// False when nothing was sent. Only a private message has a receiver.
    bool sendWordMsg(ChatChannel channel, const String& message, Int64 toId = 0);

    void addChatData(const ChatRecord& record);
    const std::optional<ChatRecord>& getLoginLastChat() const { return _state.last; }
    Int64 getUnRead(ChatChannel channel) const;
    /// A record on one line: channel, sender and words.
    std::vector<RichElement> generateSimpleChatInfo(const ChatRecord& record) const;

private:
    void registerAll() override;

    enum class Registration { Again, First };
    bool isConnected() const { return _state.chatNet && _state.chatNet->isConnected(); }
    void initChatNet(const String& host, int port);
    void registerPlayer(Registration kind);
};

}  // namespace ovri
