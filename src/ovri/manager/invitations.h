#pragma once

#include "ovri/event/EventName.h"

// Invitations to join a troop: what WorldManager and its windows both know of them.

namespace ovri {

/// The `inviteType` of an invitation.
enum InviteType : UInt16 { INVITE_NONE, INVITE_GATHER, INVITE_PIRATE, INVITE_ATTACK };

/// How many players can take part.
constexpr int groupSizeOf(UInt16 inviteType) {
    return inviteType == INVITE_GATHER ? 3 : 30;
}

/// What has come of following an invitation.
struct InvitationLook {
    static const Event<InvitationLook> EVENT;

    UInt32 minePos = 0;
    Int16 status = 0;      // why it holds no longer
    bool removed = false;  // from the list, for that reason
    FIELDS(minePos, status, removed)
};

inline constexpr Event<InvitationLook> InvitationLook::EVENT{"INVITATION_LOOK"};

}  // namespace ovri
