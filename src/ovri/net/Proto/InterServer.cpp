/*
 * Gathers the messages between servers and from the back office, numbered from 65000 to 65115 with
 * gaps, into one MessageFamily.
 */
#include "ovri/net/Proto/InterServer.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily interServerFamily() {
    return FAMILY_OF<HeartbeatReq, ServerTypeInnerSync, AnnounceInnerSync, AdminReq, AdminRsp, AnnounceHornSync,
                     PushReq, GameEndStartNotify, ChargeReq, PhpActivityNotify, PhpCloseActNotify, SendPHPMailReq,
                     KickOutPlayerReq, SendAnnoucementReq, BanPlayer>;
}

}  // namespace ovri
