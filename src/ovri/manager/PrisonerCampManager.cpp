#include "ovri/manager/PrisonerCampManager.h"

#include "ovri/core/request.h"
#include "ovri/net/Proto/Prison.h"

namespace ovri {

void PrisonerCampManager::registerAll() {
    addEvent<PrisonerInfoRsp>([this](PrisonerInfoRsp& reply) { _state.prisoners = reply.prinsonerList; });
}

void PrisonerCampManager::reqPrisonerInfoReq() {
    request(PrisonerInfoReq{});
}

MANAGER(PrisonerCampManager)

}  // namespace ovri
