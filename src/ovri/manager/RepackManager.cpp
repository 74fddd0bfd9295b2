/*
 * Sends the refit factory's requests and keeps its queue current from the replies. ReformInfoRsp
 * replaces the whole queue, while ReformNotify changes one entry and shows a tip when units have
 * been made.
 */
#include "ovri/manager/RepackManager.h"

#include "ovri/core/requestOnce.h"
#include "ovri/manager/ProductionLine.h"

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

bool RepackManager::reqRepackWeapon(UInt16 buildId, Int64 unitId, Int64 count) {
    // The order is answered by a ReformNotify, the same message that updates the queue, so no
    // separate reply has to be handled.
    return requestOnce<ReformNotify>(ReformReq{buildId, batchOf(unitId, count)});
}

void RepackManager::reqCancelRepackList(UInt16 buildId, UInt32 index) {
    requestOnce<DereformRsp>(DereformReq{buildId, index});
}

void RepackManager::reqSpeedUpRepack(UInt16 buildId, UInt32 index) {
    requestOnce<ReformSpeedUpRsp>(ReformSpeedUpReq{buildId, index});
}

MANAGER(RepackManager)

}  // namespace ovri
