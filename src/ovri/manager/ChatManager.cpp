#include "ovri/manager/ChatManager.h"

#include "engine/loop.h"
#include "ovri/core/request.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/language.h"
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

bool ChatManager::sendWordMsg(ChatChannel channel, const String& message, Int64 toId) {
    if (message.empty() || !_state.chatNet || !_state.chatNet->isConnected()) {
        showWord(message.empty() ? "请输入聊天内容" : getLang("chat_not_connected"));
        return false;
    }
    return _state.chatNet->send(ChatReq{.channel = static_cast<UInt16>(channel),
                                        .senderInfo = the<RoleManager>().createChatPlayerInfo(),
                                        .contentInfo = {.msg = message, .sendTime = static_cast<UInt32>(now())},
                                        .toId = toId});
}

MANAGER(ChatManager)

}  // namespace ovri
