#include "ovri/net/Proto/Misc.h"
#include "standin/features/features.h"

namespace ovri {

void serveBuild(Worlds& worlds) {
    worlds.answer<RefugeeListReq>([](auto&, World& world) { return RefugeeListRsp{world.refugees}; });
}

}  // namespace ovri
