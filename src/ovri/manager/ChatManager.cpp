#include "ovri/manager/ChatManager.h"

#include "engine/log.h"
#include "engine/loop.h"
#include "ovri/core/request.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/chatText.h"
#include "ovri/module/common/language.h"
#include "ovri/net/Proto/Chat.h"
#include "ovri/platform/SDKManager.h"
#include "ovri/util/findBy.h"
#include "widgets/UIRichText.h"
#include "widgets/display.h"

namespace ovri {
namespace {

RichTextRun tagOf(UInt16 channel) {
    switch (ChatChannel(channel)) {
        case ChatChannel::Private: return {.text = "[私聊] ", .colour = rgb(0xa45bf6)};
        case ChatChannel::World: return {.text = "[世界] ", .colour = LABEL_COLOR_1};
        case ChatChannel::Legion: return {.text = "[军团] ", .colour = rgb(0x10c3e9)};
    }
    return {.text = join(channel), .colour = rgb(0x30c8d6)};
}

}  // namespace

void ChatManager::registerAll() {
    addEvent<ChatNotify>([this](ChatNotify& said) {
        addChatData(
            {.channel = said.channel, .senderInfo = said.senderInfo, .toId = said.toId, .msg = said.contentInfo.msg});
    });
    addEvent<ChatVoiceNotify>([this](ChatVoiceNotify& said) {
        addChatData({.channel = said.channel, .senderInfo = said.senderInfo, .toId = said.toId, .isVoice = true});
    });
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

void ChatManager::addChatData(const ChatRecord& record) {
    _state.last = record;
    const bool isNews = record.senderInfo.playerId != the<RoleManager>().getRoleId();
    if (isNews) ++_state.unread[ChatChannel(record.channel)];
    dispatchEvent(ADDED.of(record.channel), record);
    if (isNews) dispatchEvent(UNREAD_CHANGED, record.channel);
}

Int64 ChatManager::getUnRead(ChatChannel channel) const {
    auto* count = findIn(_state.unread, channel);
    return count ? *count : 0;
}

std::vector<RichElement> ChatManager::generateSimpleChatInfo(const ChatRecord& record) const {
    const bool fromSystem = record.senderInfo.playerId == 0;
    std::vector<RichElement> line{tagOf(record.channel),
                                  RichTextRun{.text = (fromSystem ? "系统" : record.senderInfo.name) + "：",
                                              .colour = fromSystem ? LABEL_COLOR_1 : WHITE}};
    for (RichTextRun& run : generateWordMsgToTable(record.isVoice ? "[语音]" : record.msg)) {
        std::ranges::replace(run.text, '\n', ' ');
        line.emplace_back(std::move(run));
    }
    return line;
}

MANAGER(ChatManager)

}  // namespace ovri
