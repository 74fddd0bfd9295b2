#include "ovri/manager/ActivityManager.h"

#include "ovri/core/request.h"

namespace ovri {

void ActivityManager::registerAll() {
    addEvent<ActStateListRsp>([this](ActStateListRsp& reply) { _state.states = reply.infoList; });
}

void ActivityManager::reqActStateListReq() {
    request(ActStateListReq{});
}

MANAGER(ActivityManager)

}  // namespace ovri
