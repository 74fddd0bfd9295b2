#include "ovri/manager/MailManager.h"

#include "engine/loop.h"
#include "ovri/core/request.h"

namespace ovri {

void MailManager::registerAll() {
    addEvent<MailInfoRsp>([this](MailInfoRsp& reply) { _state.mails = reply.mailList; });
    addEvent<ReportBriefRsp>([this](ReportBriefRsp& reply) { _state.reports = reply.reportList; });
    addEvent<ReportScoutInfoRsp>([this] { ++_state.scoutReports; });
}

void MailManager::reqGetMailInfo() {
    request(MailInfoReq{});
}

void MailManager::reqGetReportBriefInfo() {
    request(ReportBriefReq{});
}

void MailManager::reqScout(int position) {
    request(ScoutReq{static_cast<UInt32>(position)});
}

bool MailManager::checkCanDetect() {
    if (_state.scoutReports < _state.scoutLimit) return true;
    restartScoutCount();
    return false;
}

void MailManager::restartScoutCount() {
    constexpr int FEWEST = 30, MOST = 50;
    _state.scoutReports = 0;
    _state.scoutLimit = loop().random(FEWEST, MOST);
}

MANAGER(MailManager)

}  // namespace ovri
