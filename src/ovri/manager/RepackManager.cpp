#include "ovri/manager/RepackManager.h"

#include "ovri/core/request.h"

namespace ovri {

void RepackManager::registerAll() {
    addEvent<ReformInfoRsp>([this](ReformInfoRsp& reply) { _state.queue.replace(reply.unitArray); });
    addEvent<ReformNotify>([this](ReformNotify& push) {
        if (_state.queue.apply(push.updateUnit, push.type)) showMadeTip("armory_1002_Tips", push.updateUnit);
    });
}

void RepackManager::reqRepackList() {
    request(ReformInfoReq{});
}

MANAGER(RepackManager)

}  // namespace ovri
