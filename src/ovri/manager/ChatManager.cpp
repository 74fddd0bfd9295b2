#include "ovri/manager/ChatManager.h"

#include "ovri/core/request.h"
#include "ovri/net/Proto/Chat.h"
#include "ovri/platform/SDKManager.h"

namespace ovri {

void ChatManager::registerAll() {
    addEvent<ChatServerInfoRsp>([this](ChatServerInfoRsp& reply) { connect(static_cast<int>(reply.port)); });
}

void ChatManager::reqChatServerInfo() {
    request(ChatServerInfoReq{});
}

void ChatManager::connect(int port) {
    // The chat server runs on the host of the game server, whatever address the reply names.
    const auto& server = the<SDKManager>().CurServer;
    if (!server) return;
    _state.chatNet = std::make_unique<NetSocket>("ChatNet");
    _state.chatNet->doConnect(server->server, port);
}

MANAGER(ChatManager)

}  // namespace ovri
