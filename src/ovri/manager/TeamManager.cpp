#include "ovri/manager/TeamManager.h"

#include "ovri/core/request.h"
#include "ovri/data/Rate.h"
#include "ovri/data/TeamTables.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/BuildManager.h"

namespace ovri {

void TeamManager::registerAll() {
    addEvent<CorpsInfoRsp>([this](CorpsInfoRsp& reply) { _state.legion = reply; });
    addEvent<CorpsTechInfoRsp>([this](CorpsTechInfoRsp& reply) { _state.technologies.merge(reply.techInfoList); });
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

void TeamManager::reqCorpsHelp(UInt32 buildId, HelpType helpType) {
    request(CorpsHelpReq{.buildId = buildId, .type = helpType});
    if (helpType != HELP_BUILDING) return dispatchEvent(EventName::TECH_HELPED);
    the<BuildManager>().markHelped(buildId);
    dispatchEvent(EventName::BUILD_HELPED, buildId);
}

Bonuses TeamManager::getTechJiaCheng() const {
    Bonuses bonuses;
    for (const int technology : {1, 2, 3, 4, 10}) {
        auto* known = _state.technologies.find(technology);
        auto* level = known ? row<KeJiCfg>(KeJiCfg::keyOf(technology, known->lv)) : nullptr;
        if (level && level->shuzhi > 0)
            bonuses[String(attributeKeyOf(level->shuxing_id))] = rateToPercent(level->shuzhi);
    }
    return bonuses;
}

MANAGER(TeamManager)

}  // namespace ovri
