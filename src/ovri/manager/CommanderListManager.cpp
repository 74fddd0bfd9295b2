#include "ovri/manager/CommanderListManager.h"

#include "ovri/core/request.h"

namespace ovri {

void CommanderListManager::registerAll() {
    addEvent<GeneralInfoRsp>([this](GeneralInfoRsp& reply) { _state.generals = reply.infoList; });
    addEvent<GeneralDrawPrizesRsp>([this](GeneralDrawPrizesRsp& reply) { _state.drawPool = reply; });
}

void CommanderListManager::GeneralInfoReq() {
    request(ovri::GeneralInfoReq{});
}

void CommanderListManager::GeneralDrawPrizesReq() {
    request(ovri::GeneralDrawPrizesReq{});
}

MANAGER(CommanderListManager)

}  // namespace ovri
