#include "ovri/manager/RepackManager.h"

#include "ovri/core/request.h"

namespace ovri {

void RepackManager::registerAll() {
    addEvent<ReformInfoRsp>([this](ReformInfoRsp& reply) { _state.queue = reply.unitArray; });
}

void RepackManager::reqRepackList() {
    request(ReformInfoReq{});
}

MANAGER(RepackManager)

}  // namespace ovri
