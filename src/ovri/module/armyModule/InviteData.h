#pragma once

#include "engine/fields.h"

namespace ovri {

/// For "InviteMod", when the troop is at its task already and only the invitations are to be sent.
struct InviteData {
    bool onlyInvite = false;
    UInt32 targetXY = 0;
    Int32 type = 0;  // of the march that the invited make
    FIELDS(onlyInvite, targetXY, type)
};

}  // namespace ovri
