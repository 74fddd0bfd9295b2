#include "ovri/manager/ChatManager.h"

#include "engine/log.h"
#include "engine/loop.h"
#include "ovri/core/request.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/language.h"
#include "ovri/net/Proto/Chat.h"
#include "ovri/platform/SDKManager.h"

namespace ovri {

void ChatManager::registerAll() {
    addEvent<ChatServerInfoRsp>([this](ChatServerInfoRsp& reply) {
        // The chat server runs on the host of the game server, whatever address the reply names.
        if (const auto& server = the<SDKManager>().CurServer) initChatNet(server->server, static_cast<int>(reply.port));
    });
    // The legion's name and the player's post may come later in the push that changes its id.
    addEvent(EventName::TEAM_CHANGE,
             [this] { nextFrame("register", [this] { registerPlayer(Registration::Again); }); });
}

void ChatManager::reqChatServerInfo() {
    request(ChatServerInfoReq{});
}

void ChatManager::initChatNet(const String& host, int port) {
    auto& net = _state.chatNet = std::make_unique<NetSocket>("ChatNet");
    net->addEventListener(NetEvent::NET_CONNECT_OK, [this] { registerPlayer(Registration::First); });
    net->addEventListener(NetEvent::NET_CONNECT_ERROR, [] { logLine("ChatManager:onChatConnError"); });
    net->addEventListener(NetEvent::NET_CONNECT_CLOSED, [] { logLine("ChatManager:onChatConnClosed"); });
    net->doConnect(host, port);
}

void ChatManager::registerPlayer(Registration kind) {
    if (!isConnected()) return;
    _state.chatNet->send(ChatRegisterReq{the<RoleManager>().createChatPlayerInfo(), kind == Registration::First});
}

bool ChatManager::sendWordMsg(ChatChannel channel, const String& message, Int64 toId) {
    if (message.empty() || !isConnected()) {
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
