/*
 * Gathers the march invitation messages into one MessageFamily.
 */
#include "ovri/net/Proto/Invite.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily inviteFamily() {
    // InvitePlayerInfo and InviteMemInfo are left out, being records inside these messages without
    // numbers.
    return FAMILY_OF<TeamInviteReq, TeamInviteRsp, TeamInviteNotify, TeamInviteMemReq, TeamInviteMemRsp,
                     TeamInviteInfoReq, TeamInviteInfoRsp, TeamInviteLookReq, TeamInviteLookRsp, TeamInviteClearReq,
                     TeamInviteClearRsp, TeamInviteReplyNotify, TeamInviteDelNotify>;
}

}  // namespace ovri
