#pragma once

// Invitations to join a march.

#include "ovri/net/Message.h"

namespace ovri {

/// An invitation to join a march.
struct InvitePlayerInfo {
    Int64 roleId = 0;         // inviter's role id
    String roleName;          // inviter's name
    UInt16 inviteType = 0;    // 1 gathering, 2 attack on pirates, 3 attack on a base
    UInt32 headId = 0;        // inviter's avatar id
    UInt32 guaJian = 0;       // inviter's avatar pendant id
    UInt32 minePos = 0;       // position of the invitation's target, the key of the invitation list
    String mineName;          // the target's name
    UInt16 mineLv = 0;        // the target's level
    UInt16 num = 0;           // players taking part, of 3 at a gathering and 30 otherwise
    UInt32 maoZi = 0;         // inviter's avatar hat id
    UInt32 yanJing = 0;       // inviter's avatar glasses id
    UInt32 touBianKuang = 0;  // inviter's avatar frame id
    FIELDS(roleId, roleName, inviteType, headId, guaJian, minePos, mineName, mineLv, num, maoZi, yanJing, touBianKuang)
};

/// A player who can be invited.
struct InviteMemInfo {
    Int64 roleId = 0;    // the candidate's role id
    String roleName;     // candidate's name
    UInt32 headId = 0;   // avatar id
    UInt32 guaJian = 0;  // avatar pendant id
    UInt16 lv = 0;
    Int64 power = 0;
    Int16 online = 0;         // not read
    UInt32 maoZi = 0;         // avatar hat id
    UInt32 yanJing = 0;       // avatar glasses id
    UInt32 touBianKuang = 0;  // avatar frame id
    FIELDS(roleId, roleName, headId, guaJian, lv, power, online, maoZi, yanJing, touBianKuang)
};

/// Invites players to join a march.
struct TeamInviteReq {
    std::vector<Int64> idList;  // role ids
    Int16 inviteType = 0;       // 1 gathering, 2 attack on pirates, 3 attack on a base
    UInt32 minePos = 0;         // the target tile
    MESSAGE(12050, idList, inviteType, minePos)
};

struct TeamInviteRsp {
    MESSAGE(12051)
};

/// The player has been invited.
struct TeamInviteNotify {
    InvitePlayerInfo info;
    MESSAGE(12052, info)
};

/// Asks who can be invited.
struct TeamInviteMemReq {
    UInt16 inviteType = 0;
    UInt32 minePos = 0;
    MESSAGE(12054, inviteType, minePos)
};

struct TeamInviteMemRsp {
    std::vector<InviteMemInfo> corpsMemList;
    std::vector<InviteMemInfo> friendMemList;
    MESSAGE(12055, corpsMemList, friendMemList)
};

/// Asks for the invitations received.
struct TeamInviteInfoReq {
    MESSAGE(12056)
};

struct TeamInviteInfoRsp {
    std::vector<InvitePlayerInfo> infoList;
    MESSAGE(12057, infoList)
};

/// Follows an invitation.
struct TeamInviteLookReq {
    UInt32 minePos = 0;
    UInt16 inviteType = 0;
    Int64 roleId = 0;  // the inviter
    MESSAGE(12058, minePos, inviteType, roleId)
};

struct TeamInviteLookRsp {
    UInt32 minePos = 0;
    UInt16 inviteType = 0;
    UInt16 num = 0;    // players taking part
    Int16 status = 0;  // 0 still valid, else the reason why not
    Int64 roleId = 0;
    MESSAGE(12059, minePos, inviteType, num, status, roleId)
};

/// Drops all invitations received.
struct TeamInviteClearReq {
    MESSAGE(12060)
};

struct TeamInviteClearRsp {
    MESSAGE(12061)
};

/// An invited player has answered.
struct TeamInviteReplyNotify {
    String replyName;
    String targetName;
    UInt16 targetLv = 0;
    MESSAGE(12062, replyName, targetName, targetLv)
};

/// An invitation is withdrawn.
struct TeamInviteDelNotify {
    Int64 roleId = 0;  // the inviter
    UInt32 minePos = 0;
    MESSAGE(12063, roleId, minePos)
};

}  // namespace ovri
