#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/net/NetSocket.h"

namespace ovri {

struct ChatState {
    std::unique_ptr<NetSocket> chatNet;
};

/// The connection to the chat server.
class ChatManager : public Manager<ChatState> {
public:
    /// The answer opens the connection.
    void reqChatServerInfo();
    void disconnect() { _state.chatNet.reset(); }

private:
    void registerAll() override;
    void connect(int port);
};

}  // namespace ovri
