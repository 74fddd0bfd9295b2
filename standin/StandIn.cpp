#include "standin/StandIn.h"

#include "ovri/net/Proto/Chat.h"

namespace ovri {
namespace {

constexpr UInt16 PRIVATE_CHANNEL = 1;

}  // namespace

StandIn::StandIn() {
    // All hear what is said in public, the speaker too. A private word has no partner here to reach.
    chat.on<ChatReq>([this](const ChatReq& said, Session&) {
        if (said.channel == PRIVATE_CHANNEL) return;
        chat.push(ChatNotify{said.channel, said.noticeType, said.senderInfo, said.contentInfo});
    });
    chat.on<ChatVoiceReq>([this](const ChatVoiceReq& said, Session&) {
        if (said.channel != PRIVATE_CHANNEL)
            chat.push(ChatVoiceNotify{said.channel, said.senderInfo, said.contentInfo});
    });
}

std::map<String, String> StandIn::switches() const {
    return {
        {"LOGIN_URL", web.url()},     {"LOGIN_TEST_URL", web.url()}, {"DEV_UPDATE_URL", web.url()},
        {"TRACE_LOG_URL", web.url()}, {"TRACE_KEY", trace.key()},
    };
}

}  // namespace ovri
