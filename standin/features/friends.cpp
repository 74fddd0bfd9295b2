#include "ovri/net/Proto/Friends.h"

#include "standin/features/features.h"

namespace ovri {

void serveFriends(Worlds& worlds) {
    worlds.answer<FriendsInfoReq>([](auto&, World& world) {
        constexpr std::size_t ONE_IN = 5;  // of a veteran's neighbours is his friend
        FriendsInfoRsp reply;
        for (std::size_t i = 0; world.isVeteran && i < world.worlds.neighbours.size(); i += ONE_IN) {
            const Neighbour& other = world.worlds.neighbours[i];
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
