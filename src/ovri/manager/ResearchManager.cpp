#include "ovri/manager/ResearchManager.h"

#include "ovri/core/request.h"

namespace ovri {

void ResearchManager::registerAll() {
    addEvent<ResearchListRsp>([this](ResearchListRsp& reply) { _state.research = reply; });
}

void ResearchManager::reqResearchList() {
    request(ResearchListReq{});
}

MANAGER(ResearchManager)

}  // namespace ovri
