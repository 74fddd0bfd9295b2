#include "ovri/manager/TeamManager.h"

#include "ovri/core/request.h"

namespace ovri {

void TeamManager::registerAll() {
    addEvent<CorpsInfoRsp>([this](CorpsInfoRsp& reply) { _state.legion = reply; });
    addEvent<CorpsApplyListRsp>([this](CorpsApplyListRsp& reply) { _state.applicants = reply.applyList; });
    addEvent<CorpsHelpInfoRsp>([this](CorpsHelpInfoRsp& reply) { _state.callsForHelp = reply.helpList; });
    addEvent<CorpsWelfareInfoRsp>([this](CorpsWelfareInfoRsp& reply) { _state.welfare = reply; });
}

void TeamManager::reqCorpsInfoReq() {
    request(CorpsInfoReq{});
}

void TeamManager::reqCorpsApplyListReq() {
    request(CorpsApplyListReq{});
}

void TeamManager::reqCorpsHelpInfo() {
    request(CorpsHelpInfoReq{});
}

void TeamManager::reqCorpselfareInfoReq() {
    request(CorpsWelfareInfoReq{});
}

MANAGER(TeamManager)

}  // namespace ovri
