#include "standin/features/friends.h"

#include <set>

#include "ovri/net/Proto/Friends.h"
#include "standin/features/features.h"

namespace ovri {
namespace {

struct Friends {
    explicit Friends(World& world) {
        constexpr Int64 ONE_IN = 5;  // of a veteran's neighbours is his friend
        for (const Neighbour& other : world.worlds.neighbours) {
            if (world.isVeteran && other.roleId % ONE_IN == 1) ids.insert(other.roleId);
        }
    }

    std::set<Int64> ids;
};

FriendsInfo entryOf(const Neighbour& other) {
    return {.id = other.roleId,
            .name = other.name,
            .level = other.level,
            .pos = other.position,
            .head = static_cast<UInt32>(other.head),
            .vipLevel = other.vip,
            .power = other.power};
}

}  // namespace

bool isFriend(World& world, Int64 roleId) {
    return world.state<Friends>().ids.contains(roleId);
}

void serveFriends(Worlds& worlds) {
    worlds.answer<FriendsInfoReq>([](auto&, World& world) {
        FriendsInfoRsp reply;
        for (const Neighbour& other : world.worlds.players()) {
            if (isFriend(world, other.roleId)) reply.friendList.push_back(entryOf(other));
        }
        return reply;
    });
    worlds.answer<FriendsAddReq>([](const FriendsAddReq& request, World& world) {
        const auto other = world.worlds.player(request.id);
        require(other && request.id != world.roleId, Refusal::NO_SUCH_PLAYER);
        require(world.state<Friends>().ids.insert(request.id).second, Refusal::CONDITION_UNMET);
        return FriendsAddRsp{entryOf(*other)};
    });
    worlds.answer<FriendsDeleteReq>([](const FriendsDeleteReq& request, World& world) {
        world.state<Friends>().ids.erase(request.id);
        return FriendsDeleteRsp{request.id};
    });
}

}  // namespace ovri
