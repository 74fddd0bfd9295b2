#include "ovri/manager/MailManager.h"

#include "engine/loop.h"
#include "ovri/core/request.h"

namespace ovri {

void MailManager::registerAll() {
    addEvent<MailInfoRsp>([this](MailInfoRsp& reply) { _state.mails.replace(reply.mailList); });
    addEvent<MailInfoNotify>([this](MailInfoNotify& push) { _state.mails.merge(push.mailList); });
    addEvent<ReportBriefRsp>([this](ReportBriefRsp& reply) { _state.reports.replace(reply.reportList); });
    addEvent<ReportBriefNotify>([this](ReportBriefNotify& push) {
        _state.reports.merge(push.reportBriefList);
        for (const Int64 id : push.deleteList) _state.reports.remove(id);
    });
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

Int64 MailManager::getEMailWDtotal() const {
    constexpr UInt16 RECEIVED = 2;
    const auto isUnread = [](const MailBrief& mail) { return mail.type == RECEIVED && mail.state == 0; };
    return std::ranges::count_if(mails(), isUnread) + std::ranges::count(reports(), 0, &ReportBrief::read);
}

MANAGER(MailManager)

}  // namespace ovri
