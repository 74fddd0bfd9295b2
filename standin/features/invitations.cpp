// Invitations to gather or to fight together. The first neighbours who are asked accept after a moment.

#include "engine/format.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/worldMap.h"
#include "ovri/net/Proto/Invite.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"
#include "standin/features/friends.h"
#include "standin/features/legion.h"
#include "standin/features/sea.h"
#include "standin/features/troopTasks.h"

namespace ovri {
namespace {

constexpr UInt16 TO_GATHER = 1;
constexpr Int16 STILL_OPEN = 0, OVER = 1;
// Checked when a neighbour accepts, not when he is asked, so more than two may be invited.
constexpr std::size_t MOST_HELPERS = 2;
constexpr double THINKING_SECONDS = 8, LIFETIME_SECONDS = 900, FIRST_INVITATION_SECONDS = 120;

// Kept in the state of the invited account. Position identifies an entry: deliver() leaves one
// invitation for each place.
struct Invitations {
    std::vector<InvitePlayerInfo> received;  // the newest first
    bool hasBeenAsked = false;
};

InviteMemInfo candidateOf(const Neighbour& player) {
    return {.roleId = player.roleId,
            .roleName = player.name,
            .headId = static_cast<UInt32>(player.head),
            .lv = player.level,
            .power = player.power};
}

// Somebody who is both an ally and a friend appears in both lists. The account itself is skipped,
// as players() contains it too.
TeamInviteMemRsp listCandidates(const TeamInviteMemReq&, World& world) {
    TeamInviteMemRsp reply;
    for (const Neighbour& player : world.worlds.players()) {
        if (player.roleId == world.roleId) continue;
        if (areAllies(world.worlds, world.roleId, player.roleId)) reply.corpsMemList.push_back(candidateOf(player));
        if (isFriend(world, player.roleId)) reply.friendMemList.push_back(candidateOf(player));
    }
    return reply;
}

void deliver(World& guest, const Neighbour& host, UInt16 type, UInt32 position) {
    // Name and level come from what the guest's world has at that position. If there is nothing,
    // no invitation is made.
    const std::optional<Target> target = targetAt(guest, position);
    if (!target) return;
    const InvitePlayerInfo invitation{.roleId = host.roleId,
                                      .roleName = host.name,
                                      .inviteType = type,
                                      .headId = static_cast<UInt32>(host.head),
                                      .minePos = position,
                                      .mineName = target->name,
                                      .mineLv = target->level,
                                      .num = 1};
    auto& received = guest.state<Invitations>().received;
    // Tells whether it removed something. The timer below relies on that: if the entry has been
    // cleared or followed meanwhile, no second notice of its removal goes out.
    const auto withdraw = [&received, position] {
        return std::erase_if(received, [position](const auto& each) { return each.minePos == position; }) > 0;
    };
    // A newer invitation to the same place replaces the older one, and the list stays free of
    // duplicates.
    withdraw();
    received.insert(received.begin(), invitation);
    guest.push(TeamInviteNotify{invitation});
    guest.after(join("invitation", position), LIFETIME_SECONDS, [&guest, withdraw, invitation] {
        if (withdraw()) guest.push(TeamInviteDelNotify{invitation.roleId, invitation.minePos});
    });
}

// Runs seconds after the question, so the troop is looked up again by its target. By then it may
// be gone, on its way back or have its two helpers, and then the neighbour stays away without a
// word.
void accept(World& host, const Neighbour& guest, UInt32 position) {
    Troop* troop = findBy(troopsAway(host), &Troop::targetPos, position);
    if (!troop || troop->type == GameDef::TROOP_RETURN || troop->corpsMembers.size() >= MOST_HELPERS) return;
    // The same neighbour may have been asked twice for this troop; he joins it once.
    if (findBy(troop->corpsMembers, &RoleInfo::roleId, guest.roleId)) return;
    joinTroop(host, *troop, guest);
    host.push(TeamInviteReplyNotify{guest.name, troop->targetName, troop->targetLv});
}

TeamInviteRsp invite(const TeamInviteReq& request, World& world) {
    // Only neighbours raise the counter, so they answer one after the other: the first after 8
    // seconds, the second after 16, the third after 24. If the first two have joined by then, the
    // third finds the troop full.
    for (int asked = 0; const Int64 roleId : request.idList) {
        // Another account gets a real invitation and decides for itself. Only a neighbour, who has
        // no world of his own, is given an answer here.
        if (World* guest = world.worlds.worldOf(roleId)) {
            deliver(*guest, world.asOthersSeeIt(), static_cast<UInt16>(request.inviteType), request.minePos);
        } else if (const auto neighbour = world.worlds.player(roleId)) {
            // The neighbour is copied into the callback, because the local optional is gone when
            // it runs.
            world.after(join("answer", roleId), THINKING_SECONDS * ++asked,
                        [&world, guest = *neighbour, position = request.minePos] { accept(world, guest, position); });
        }
    }
    return {};
}

/// His invitations, with those who are there by now.
const std::vector<InvitePlayerInfo>& invitationsOf(World& world) {
    // The numbers are refreshed in the stored entries themselves. A gathering shows at least 1,
    // for the host, even if nobody is found at the mine; other kinds of invitation keep the number
    // they were delivered with.
    auto& received = world.state<Invitations>().received;
    for (InvitePlayerInfo& each : received) {
        if (each.inviteType == TO_GATHER)
            each.num = static_cast<UInt16>(std::max<std::size_t>(gatherersAt(world.worlds, each.minePos).size(), 1));
    }
    return received;
}

/// Whoever has come need not be asked again.
void withdrawFollowed(World& world) {
    // The notice is pushed from within the predicate, which std::erase_if applies once to each
    // element, so each removed invitation is announced once.
    std::erase_if(world.state<Invitations>().received, [&](const InvitePlayerInfo& each) {
        const bool isThere = std::ranges::count(gatherersAt(world.worlds, each.minePos), world.roleId) > 0;
        if (isThere) world.push(TeamInviteDelNotify{each.roleId, each.minePos});
        return isThere;
    });
}

// Looks the place up among the invitations still held. One that has expired or been cleared is
// answered as OVER with the number 0.
TeamInviteLookRsp follow(const TeamInviteLookReq& request, World& world) {
    const auto* held = findBy(invitationsOf(world), &InvitePlayerInfo::minePos, request.minePos);
    return {request.minePos, request.inviteType, held ? held->num : UInt16{}, held ? STILL_OPEN : OVER, request.roleId};
}

/// The host gathers there for as long as his invitation holds.
void inviteToMine(World& guest, const Neighbour& host) {
    constexpr int RINGS = 30;
    // Halving is in whole numbers: a host of level 25 passes 12 and 25. Without a mine in reach
    // there is no invitation at all.
    const auto mine = findMine(static_cast<int>(host.position), host.level / 2, host.level, RINGS);
    if (!mine) return;
    // He joins before the invitation goes out, so the guest finds him there. A mine where somebody
    // already gathers is left as it is.
    if (gatherersAt(guest.worlds, *mine).empty()) joinGatherers(guest.worlds, *mine, host.roleId);
    // The same span as the invitation's lifetime, so that the host does not stay after it has
    // lapsed.
    guest.after(join("hosting", host.roleId), LIFETIME_SECONDS,
                [&guest, mine, id = host.roleId] { leaveGatherers(guest.worlds, *mine, id); });
    deliver(guest, host, TO_GATHER, *mine);
}

/// By a fellow of the legion, a while after the account has first come to the map.
void awaitInvitation(World& world) {
    world.after("firstInvitation", FIRST_INVITATION_SECONDS, [&world] {
        // Evaluated when the timer fires, not when it is set, so a change of legion within those
        // two minutes counts. The first ally in the order of the neighbours is the one who
        // invites.
        const auto isFellow = [&](const Neighbour& other) {
            return areAllies(world.worlds, world.roleId, other.roleId);
        };
        if (const Neighbour* fellow = findBy(world.worlds.neighbours, isFellow, true)) inviteToMine(world, *fellow);
    });
}

}  // namespace

void serveInvitations(Worlds& worlds) {
    worlds.answer<TeamInviteMemReq>(listCandidates);
    worlds.answer<TeamInviteReq>(invite);
    worlds.answer<TeamInviteLookReq>(follow);
    worlds.answer<TeamInviteInfoReq>([](auto&, World& world) { return TeamInviteInfoRsp{invitationsOf(world)}; });
    worlds.answer<TeamInviteClearReq>([](auto&, World& world) {
        world.state<Invitations>().received.clear();
        return TeamInviteClearRsp{};
    });
    worlds.onDeed([](const Deed& deed, World& world) {
        if (deed.kind == Deed::Kind::Capture) return withdrawFollowed(world);
        // Coming to the map without a legion ends here, before hasBeenAsked is set. An account
        // that joins one later still gets its first invitation when it next reaches the map.
        if (deed.kind != Deed::Kind::ReachMap || !legionOf(world.worlds, world.roleId)) return;
        // std::exchange returns the former value, so the timer is started just once for an
        // account.
        if (!std::exchange(world.state<Invitations>().hasBeenAsked, true)) awaitInvitation(world);
    });
    // From the neighbour of that rank, from 0.
    worlds.onCue<UInt32>("invite", [](UInt32 from, World& world) {
        // The remainder keeps the index in range: with 40 neighbours, 43 means number 3.
        inviteToMine(world, world.worlds.neighbours[from % world.worlds.neighbours.size()]);
    });
}

}  // namespace ovri
