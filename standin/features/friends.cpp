#include "standin/features/friends.h"

#include "ovri/net/Proto/Friends.h"
#include "standin/features/features.h"

namespace ovri {

bool isFriend(World& world, Int64 roleId) {
    constexpr Int64 ONE_IN = 5;  // of a veteran's neighbours is his friend
    return world.isVeteran && !world.worlds.worldOf(roleId) && roleId % ONE_IN == 1;
}

void serveFriends(Worlds& worlds) {
    worlds.answer<FriendsInfoReq>([](auto&, World& world) {
        FriendsInfoRsp reply;
        for (const Neighbour& other : world.worlds.neighbours) {
            if (!isFriend(world, other.roleId)) continue;
            reply.friendList.push_back({.id = other.roleId,
                                        .name = other.name,
                                        .level = other.level,
                                        .pos = other.position,
                                        .head = static_cast<UInt32>(other.head),
                                        .vipLevel = other.vip,
                                        .power = other.power});
        }
        return reply;
    });
}

}  // namespace ovri
