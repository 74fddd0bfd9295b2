/*
 * Keeps the invitations to a team that the player has received, and sends the requests around
 * them. The server's list is taken over as it is, and pushes then add, replace or delete single
 * entries. Looking at an invitation sends a request, whose answer updates or removes the entry and
 * is passed on as InvitationLook::EVENT. New invitations are matched by place alone, but deletions
 * and looks by place and player.
 */
#include "ovri/core/requestOnce.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/manager/invitations.h"
#include "ovri/module/language.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

/// The last one to that place from that player.
auto findInvitation(std::vector<InvitePlayerInfo>& all, UInt32 minePos, Int64 roleId) {
    const auto found = std::find_if(all.rbegin(), all.rend(), [&](const InvitePlayerInfo& held) {
        return held.minePos == minePos && held.roleId == roleId;
    });
    // base() points one past the element found: a match at index 2 has its base at 3, and
    // std::prev leads back to 2. Without a match, end() must be returned, as nothing precedes
    // begin().
    return found == all.rend() ? all.end() : std::prev(found.base());
}

}  // namespace

void WorldManager::registerInvitations() {
    addEvent<TeamInviteInfoRsp>([this](TeamInviteInfoRsp& reply) { _state.invitations = reply.infoList; });
    // The list is emptied only on the server's answer, not when the request is sent.
    addEvent<TeamInviteClearRsp>([this] { _state.invitations.clear(); });
    addEvent<TeamInviteNotify>([this](TeamInviteNotify& push) { notifyTeamInvite(push.info); });
    addEvent<TeamInviteLookRsp>([this](TeamInviteLookRsp& reply) { rspTeamInviteLook(reply); });
    addEvent<TeamInviteDelNotify>([this](TeamInviteDelNotify& push) {
        const auto held = findInvitation(_state.invitations, push.minePos, push.roleId);
        if (held != _state.invitations.end()) _state.invitations.erase(held);
    });
    addEvent<TeamInviteReplyNotify>([](TeamInviteReplyNotify& push) {
        showKey("team_1181", verbatim(push.replyName), verbatim(push.targetName), push.targetLv);
    });
}

void WorldManager::notifyTeamInvite(const InvitePlayerInfo& invitation) {
    auto& all = _state.invitations;
    // One entry is kept for a place: a new invitation there overwrites the first one found, even
    // from another player, and keeps its position in the list. Only a new place goes to the front.
    const auto known = std::ranges::find(all, invitation.minePos, &InvitePlayerInfo::minePos);
    if (known == all.end()) {
        all.insert(all.begin(), invitation);
    } else {
        *known = invitation;
    }
}

void WorldManager::rspTeamInviteLook(const TeamInviteLookRsp& reply) {
    const auto held = findInvitation(_state.invitations, reply.minePos, reply.roleId);
    // `removed` is settled before the erasure, because `held` is invalid after it. A status other
    // than 0 removes the entry.
    const bool known = held != _state.invitations.end(), removed = known && reply.status != 0;
    if (known) held->num = reply.num;
    if (removed) _state.invitations.erase(held);
    // The event goes out for an unknown invitation too, with `removed` false, so whoever waits for
    // the answer hears of it.
    dispatchEvent(InvitationLook::EVENT, {reply.minePos, reply.status, removed});
}

UInt16 WorldManager::getInviteType(int troopKind) {
    using namespace GameDef;
    // Follow the cases, not the names: TROOP_ATTACK belongs to the pirate kinds, and it is
    // TROOP_PLAYER that gives INVITE_ATTACK.
    switch (troopKind) {
        case TROOP_RES:
        case TROOP_GATHER: return INVITE_GATHER;
        case TROOP_PIRATE:
        case TROOP_FIGHT:
        case TROOP_ATTACK: return INVITE_PIRATE;
        case TROOP_PLAYER: return INVITE_ATTACK;
        default: return INVITE_NONE;
    }
}

void WorldManager::reqTeamInvite(const std::vector<Int64>& idList, UInt16 inviteType, UInt32 pos) {
    request(TeamInviteReq{.idList = idList, .inviteType = static_cast<Int16>(inviteType), .minePos = pos});
}

void WorldManager::reqTeamInviteMember(UInt16 inviteType, UInt32 minePos) {
    request(TeamInviteMemReq{.inviteType = inviteType, .minePos = minePos});
}

void WorldManager::reqTeamInviteInfo() {
    request(TeamInviteInfoReq{});
}

void WorldManager::reqTeamInviteLook(UInt32 pos, UInt16 inviteType, Int64 roleId) {
    requestOnce<TeamInviteLookRsp>(TeamInviteLookReq{.minePos = pos, .inviteType = inviteType, .roleId = roleId});
}

void WorldManager::reqTeamInviteClear() {
    requestOnce<TeamInviteClearRsp>(TeamInviteClearReq{});
}

}  // namespace ovri
