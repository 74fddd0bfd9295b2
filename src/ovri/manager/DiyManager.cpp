#include "ovri/manager/DiyManager.h"

#include "ovri/core/request.h"

namespace ovri {

void DiyManager::registerAll() {
    addEvent<DiyProductionInfoRsp>([this](DiyProductionInfoRsp& reply) { _state.queue = reply.infoList; });
}

void DiyManager::DiyProductionInfoList() {
    request(DiyProductionInfoReq{});
}

MANAGER(DiyManager)

}  // namespace ovri
