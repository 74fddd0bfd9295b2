/*
 * Keeps an account's friends, the blessings it has received and the places it has bookmarked, and
 * serves the requests on them. Sending a blessing marks the friend in the sender's `friendList`
 * and enters the sender in the receiver's `wishList`, where takeBlessings turns it into energy.
 * Players without a world of their own can't answer, so a timer lets them bless in return. A new
 * day reopens the friends and clears the blessings.
 */
#include "standin/features/friends.h"

#include "engine/format.h"
#include "ovri/data/FriendTables.h"
#include "ovri/data/GameDef.h"
#include "ovri/data/worldMap.h"
#include "ovri/util/findBy.h"
#include "standin/features/features.h"
#include "standin/features/sea.h"

namespace ovri {
namespace {

constexpr std::size_t MOST_FRIENDS = 20;
// Values of `wishStatus`: in `friendList` DONE means blessed today, in `wishList` taken. EVERYBODY
// is the request type that means the whole list.
constexpr UInt16 OPEN = 0, DONE = 1, EVERYBODY = 1;
constexpr Int64 ITEM_EXPERIENCE = 20000007;
constexpr double THANKING_SECONDS = 20;

// Derives from the reply to FriendsInfoReq, so the state itself holds the lists in the form in
// which they are sent.
struct Contacts : FriendsInfoRsp {
    /// One in five of a veteran's neighbours is his friend.
    explicit Contacts(World& world) {
        const std::vector<Neighbour>& neighbours = world.worlds.neighbours;
        // Takes neighbours 0, 5, 10 and so on, so 12 neighbours give 3 friends. The index replaces
        // the time that contactOf has set.
        for (std::size_t i = 0; world.isVeteran && i < neighbours.size(); i += 5)
            friendList.emplace_back(contactOf(world.worlds, neighbours[i])).time = static_cast<UInt32>(i);
    }
};

Contacts& contactsOf(World& world) {
    return world.state<Contacts>();
}

Neighbour existing(const std::optional<Neighbour>& player) {
    require(player.has_value(), Refusal::NO_SUCH_PLAYER);
    return *player;
}

/// Marks the open entry with that id, or all, and returns whose they are.
std::vector<Int64> serve(std::vector<FriendsInfo>& list, bool all, Int64 id) {
    std::vector<Int64> served;
    for (FriendsInfo& each : list) {
        // The exchange marks the entry and tells whether it was still OPEN, so one served earlier
        // isn't returned again. If that leaves none, the request is refused.
        if ((all || each.id == id) && std::exchange(each.wishStatus, DONE) == OPEN) served.push_back(each.id);
    }
    require(!served.empty(), Refusal::USED_UP_TODAY);
    return served;
}

void bless(World& receiver, const Neighbour& sender) {
    std::vector<FriendsInfo>& blessings = contactsOf(receiver).wishList;
    // A sender has at most one entry until the list is cleared; another blessing adds nothing and
    // sends no notice.
    if (findBy(blessings, &FriendsInfo::id, sender.roleId)) return;
    receiver.push(FriendsWishNotify{blessings.emplace_back(contactOf(receiver.worlds, sender))});
}

/// A neighbour returns the favour.
FriendsWishRsp sendBlessings(const FriendsWishReq& request, World& world) {
    // Comes first, so that a repeated request is refused before any experience is given.
    const std::vector<Int64> blessed = serve(contactsOf(world).friendList, request.wishType == EVERYBODY, request.id);
    for (const Int64 id : blessed) {
        world.give(ITEM_EXPERIENCE, found(row<ZhuFuJiangLiCfg>(1)).exp);
        if (World* other = world.worlds.worldOf(id)) {
            bless(*other, world.asOthersSeeIt());
        } else {
            // The key contains the id, so each friend has a timer of his own. The id is copied
            // into the callback, and the player is looked up when it runs.
            world.after(join("thanks", id), THANKING_SECONDS, [&world, id] { bless(world, *world.worlds.player(id)); });
        }
    }
    return {blessed, request.wishType};
}

FriendsGetWishRsp takeBlessings(const FriendsGetWishReq& request, World& world) {
    std::vector<FriendsInfo>& blessings = contactsOf(world).wishList;
    // Counted before serve marks further entries, as it stands for the energy already given today.
    const Int64 before = std::ranges::count(blessings, DONE, &FriendsInfo::wishStatus);
    const std::vector<Int64> taken = serve(blessings, request.getType == EVERYBODY, request.id);
    // One energy for each blessing, up to the daily limit: with a limit of 10 and 8 taken before,
    // 5 more give 2. Those beyond the limit still count as taken. The upper bound is at least 1,
    // because serve refuses an empty result.
    world.give(GameDef::ITEM_ENERGY,
               std::clamp<Int64>(found(row<ZhuFuJiangLiCfg>(1)).nengliang - before, 0, std::ssize(taken)));
    return {taken, request.getType};
}

// Changes only the asking account's list. The player himself and those who are already friends are
// refused.
FriendsAddRsp add(const FriendsAddReq& request, World& world) {
    const Neighbour player = existing(world.worlds.player(request.id));
    require(request.id != world.roleId && !isFriend(world, request.id));
    require(contactsOf(world).friendList.size() < MOST_FRIENDS, Refusal::CONDITION_UNMET);
    return {contactsOf(world).friendList.emplace_back(contactOf(world.worlds, player))};
}

// A player at the position comes before the map's own objects. With no player, mine, city or
// pirate there, `found` has nothing to return and the request fails.
FriendsInfo bookmarkOf(World& world, UInt32 position) {
    if (const auto player = playerAt(world, position)) return contactOf(world.worlds, *player);
    // Generic, because the three kinds of place are different types that share these field names.
    const auto of = [position](const auto& place) {
        return FriendsInfo{.name = place.name,
                           .level = static_cast<UInt16>(place.lvl),
                           .pos = position,
                           .head = static_cast<UInt32>(place.waixing_id),
                           .time = wholeSeconds(),
                           .type = static_cast<UInt16>(place.type)};
    };
    const PosInfo object = objectAt(position);
    return object.mine ? of(*object.mine) : object.city ? of(*object.city) : of(found(object.pirate));
}

FriendsCollectRsp collect(const FriendsCollectReq& request, World& world) {
    std::vector<FriendsInfo>& bookmarks = contactsOf(world).collectList;
    FriendsInfo* known = findBy(bookmarks, &FriendsInfo::pos, request.pos);
    // A known position keeps the details from when it was first bookmarked; only its status
    // changes.
    FriendsInfo& bookmark = known ? *known : bookmarks.emplace_back(bookmarkOf(world, request.pos));
    bookmark.wishStatus = request.status;
    return {bookmark, request.collectType};
}

void renewBlessings(World& world) {
    for (FriendsInfo& each : contactsOf(world).friendList) each.wishStatus = OPEN;
    // This also restarts the daily limit on energy, which takeBlessings works out from the entries
    // in this list. Bookmarks are kept.
    contactsOf(world).wishList.clear();
    world.push(FriendsZeroRefreshNotify{});
}

}  // namespace

bool isFriend(World& world, Int64 roleId) {
    return findBy(contactsOf(world).friendList, &FriendsInfo::id, roleId);
}

// A snapshot: a stored entry keeps the name, level and power that the player had at this moment.
FriendsInfo contactOf(Worlds& worlds, const Neighbour& player) {
    const MapViewData base = baseOf(worlds, player);
    return {.id = player.roleId,
            .name = player.name,
            .level = player.level,
            .pos = player.position,
            .head = base.head,
            .time = wholeSeconds(),
            .type = MAP_PLAYER,
            .groupId = base.junTuanId,
            .groupName = base.junTuan,
            .vipLevel = player.vip,
            .power = player.power,
            .maoZi = base.maoZi,
            .yanJing = base.yanJing,
            .touBianKuang = base.touBianKuang};
}

void serveFriends(Worlds& worlds) {
    worlds.onNewDay(renewBlessings);
    // The return type is spelled out so that only the message part of Contacts is copied into the
    // reply.
    worlds.answer<FriendsInfoReq>([](auto&, World& world) -> FriendsInfoRsp { return contactsOf(world); });
    worlds.answer<FriendsSearchReq>([](const FriendsSearchReq& request, World& world) {
        return FriendsSearchRsp{contactOf(world.worlds, existing(world.worlds.playerNamed(request.name)))};
    });
    worlds.answer<FriendsLookReq>([](const FriendsLookReq& request, World& world) {
        return FriendsLookRsp{baseOf(world.worlds, existing(world.worlds.player(request.playerId)))};
    });
    worlds.answer<FriendsAddReq>(add);
    worlds.answer<FriendsDeleteReq>([](const FriendsDeleteReq& request, World& world) {
        // Removing somebody who isn't a friend is refused, whereas deleting an unknown bookmark is
        // answered as if it had been there.
        require(std::erase_if(contactsOf(world).friendList, [&](auto& each) { return each.id == request.id; }) > 0);
        return FriendsDeleteRsp{request.id};
    });
    worlds.answer<FriendsWishReq>(sendBlessings);
    worlds.answer<FriendsGetWishReq>(takeBlessings);
    worlds.answer<FriendsCollectReq>(collect);
    worlds.answer<FriendsDeleteCollectReq>([](const FriendsDeleteCollectReq& request, World& world) {
        std::erase_if(contactsOf(world).collectList, [&](const FriendsInfo& each) { return each.pos == request.pos; });
        return FriendsDeleteCollectRsp{request.pos};
    });
}

}  // namespace ovri
