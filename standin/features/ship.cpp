#include "standin/features/features.h"

namespace ovri {

void serveShip(Worlds& worlds) {
    worlds.answer<ShipInfoReq>([](auto&, World& world) { return ShipInfoRsp{world.carriers}; });
}

}  // namespace ovri
