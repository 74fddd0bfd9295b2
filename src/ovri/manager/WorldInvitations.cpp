/*
 * Keeps the list of team invitations in step with the server, with one entry for each minePos. A
 * full reply replaces the list, and later notices add, update or remove single entries.
 */
#include "ovri/manager/WorldManager.h"

namespace ovri {

void WorldManager::registerInvitations() {
    addEvent<TeamInviteInfoRsp>([this](TeamInviteInfoRsp& reply) { _state.invitations = reply.infoList; });
    addEvent<TeamInviteClearRsp>([this] { _state.invitations.clear(); });
    addEvent<TeamInviteNotify>([this](TeamInviteNotify& push) {
        auto& all = _state.invitations;
        // A second invitation for the same position updates the entry where it stands; a new
        // position goes to the front.
        const auto known = std::ranges::find(all, push.info.minePos, &InvitePlayerInfo::minePos);
        if (known == all.end()) {
            all.insert(all.begin(), push.info);
        } else {
            *known = push.info;
        }
    });
    const auto dropInvitation = [this](UInt32 pos) {
        std::erase_if(_state.invitations, [pos](const InvitePlayerInfo& held) { return held.minePos == pos; });
    };
    addEvent<TeamInviteDelNotify>([=](TeamInviteDelNotify& push) { dropInvitation(push.minePos); });
    addEvent<TeamInviteLookRsp>([=](TeamInviteLookRsp& reply) {
        // Status 0 keeps the invitation; any other drops it.
        if (reply.status != 0) dropInvitation(reply.minePos);
    });
}

void WorldManager::reqTeamInviteInfo() {
    request(TeamInviteInfoReq{});
}

}  // namespace ovri
