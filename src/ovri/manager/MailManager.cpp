#include "ovri/manager/MailManager.h"

#include "ovri/core/request.h"

namespace ovri {

void MailManager::registerAll() {
    addEvent<MailInfoRsp>([this](MailInfoRsp& reply) { _state.mails = reply.mailList; });
    addEvent<ReportBriefRsp>([this](ReportBriefRsp& reply) { _state.reports = reply.reportList; });
}

void MailManager::reqGetMailInfo() {
    request(MailInfoReq{});
}

void MailManager::reqGetReportBriefInfo() {
    request(ReportBriefReq{});
}

MANAGER(MailManager)

}  // namespace ovri
