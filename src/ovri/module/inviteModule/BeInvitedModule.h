#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/inviteModule/BeInvitedCell.h"
#include "widgets/ListOf.h"

namespace ovri {

struct InvitationLook;

/// The invitations that the player has received. Following one takes him to its target on the world map.
class BeInvitedModule : public BaseWindow {
private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;

    void follow(const InvitationLook& look);

    Ref<ListOf<BeInvitedCell, InvitePlayerInfo>> _list;
};

}  // namespace ovri
