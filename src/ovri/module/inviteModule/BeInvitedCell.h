#pragma once

#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/layout/ListRow.h"
#include "ovri/net/Proto/Invite.h"

namespace ovri {

/// An invitation that the player has received: from whom, to what, how far away, and how many have joined.
class BeInvitedCell : public ListRow {
public:
    BeInvitedCell();

    void show(const InvitePlayerInfo& invitation);

private:
    void onGoToHandler() const;

    InvitePlayerInfo _invitation;
    Ref<AvatarView> _head;
    Ref<Text> _group, _distance;
};

}  // namespace ovri
