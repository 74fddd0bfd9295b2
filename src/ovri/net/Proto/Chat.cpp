/*
 * Gathers the chat messages, text, voice and offline, into one MessageFamily value through the
 * template argument list of FAMILY_OF.
 */
#include "ovri/net/Proto/Chat.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily chatFamily() {
    return FAMILY_OF<ChatRegisterReq, ChatRegisterRsp, ChatReq, ChatNotify, ChatSystemNotify, ChatServerInfoReq,
                     ChatServerInfoRsp, ChatVoiceReq, ChatVoiceNotify, ChatVoiceDataReq, ChatVoiceDataRsp,
                     ChatOfflineReq, ChatOfflineNotify>;
}

}  // namespace ovri
