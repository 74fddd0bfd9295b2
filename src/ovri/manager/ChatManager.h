#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/net/NetSocket.h"

namespace ovri {

enum class ChatChannel : UInt16 { Private = 1, World, Legion };

struct ChatState {
    std::unique_ptr<NetSocket> chatNet;
};

/// The connection to the chat server. The game goes on without it, so its loss is only logged.
class ChatManager : public Manager<ChatState> {
public:
    /// The answer opens the connection.
    void reqChatServerInfo();
    void disconnect() { _state.chatNet.reset(); }

    /// False when nothing was sent. Only a private message has a receiver.
    bool sendWordMsg(ChatChannel channel, const String& message, Int64 toId = 0);

private:
    void registerAll() override;

    enum class Registration { Again, First };
    bool isConnected() const { return _state.chatNet && _state.chatNet->isConnected(); }
    void initChatNet(const String& host, int port);
    void registerPlayer(Registration kind);
};

}  // namespace ovri
