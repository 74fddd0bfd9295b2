#include "ovri/manager/ShipManager.h"

#include "ovri/core/request.h"

namespace ovri {

void ShipManager::registerAll() {
    addEvent<ShipInfoRsp>([this](ShipInfoRsp& reply) { _state.ships = reply.infoList; });
}

void ShipManager::reqShipInfo() {
    request(ShipInfoReq{});
}

MANAGER(ShipManager)

}  // namespace ovri
