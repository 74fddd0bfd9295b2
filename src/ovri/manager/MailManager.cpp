#include "ovri/manager/MailManager.h"

#include "engine/loop.h"
#include "ovri/core/request.h"

namespace ovri {
namespace {

enum MailKind : UInt16 { SENT = 1, RECEIVED };
enum MailScope : UInt16 { ONE_MAIL = 1, ALL_RECEIVED, ALL_SENT };
enum ReportScope : Int64 { ALL_REPORTS, ALL_COLLECTED };

void changeAll(auto& store, const auto& change) {
    for (const auto& brief : store.all()) change(*store.find(brief.id));
}

void removeIf(auto& store, const auto& isGone) {
    auto kept = store.all();
    std::erase_if(kept, isGone);
    store.replace(kept);
}

}  // namespace

void MailManager::registerAll() {
    hearMails();
    hearReports();
}

void MailManager::hearMails() {
    addEvent<MailInfoRsp>([this](MailInfoRsp& reply) { _state.mails.replace(reply.mailList); });
    addEvent<MailInfoNotify>([this](MailInfoNotify& push) { _state.mails.merge(push.mailList); });
    addEvent<MailDelNotify>([this](MailDelNotify& push) {
        for (const Int64 id : push.IdList) _state.mails.remove(id);
    });
    addEvent<ReadMailRsp>([this](ReadMailRsp& reply) {
        if (reply.type != ONE_MAIL) return changeAll(_state.mails, [](MailBrief& mail) { mail.state = 1; });
        if (auto* mail = reply.mailList.empty() ? nullptr : _state.mails.find(reply.mailList.front().id))
            mail->state = 1;
    });
    addEvent<GetAllAttachmentRsp>(
        [this] { changeAll(_state.mails, [](MailBrief& mail) { mail.state = mail.rewardState = 1; }); });
    addEvent<DelMailRsp>([this](DelMailRsp& reply) {
        removeIf(_state.mails, [&](const MailBrief& mail) {
            return (reply.type == ONE_MAIL && mail.id == reply.mailId) ||
                   (reply.type == ALL_RECEIVED && mail.type == RECEIVED) ||
                   (reply.type == ALL_SENT && mail.type == SENT);
        });
    });
}

void MailManager::hearReports() {
    const auto markRead = [this](Int64 id) {
        if (ReportBrief* report = _state.reports.find(id)) report->read = 1;
    };
    addEvent<ReportBriefRsp>([this](ReportBriefRsp& reply) { _state.reports.replace(reply.reportList); });
    addEvent<ReportBriefNotify>([this](ReportBriefNotify& push) {
        _state.reports.merge(push.reportBriefList);
        for (const Int64 id : push.deleteList) _state.reports.remove(id);
    });
    addEvent<ReportFightInfoRsp>([markRead](ReportFightInfoRsp& reply) { markRead(reply.report.id); });
    addEvent<ReportScoutInfoRsp>([this, markRead](ReportScoutInfoRsp& reply) {
        markRead(reply.report.id);
        ++_state.scoutReports;
    });
    addEvent<ReportReadAllRsp>([this] { changeAll(_state.reports, [](ReportBrief& report) { report.read = 1; }); });
    addEvent<ReportDeleteRsp>([this](ReportDeleteRsp& reply) {
        removeIf(_state.reports, [id = reply.id](const ReportBrief& report) {
            return id == ALL_REPORTS || (id == ALL_COLLECTED ? report.collected == 1 : report.id == id);
        });
    });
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
    const auto isUnread = [](const MailBrief& mail) { return mail.type == RECEIVED && mail.state == 0; };
    return std::ranges::count_if(mails(), isUnread) + std::ranges::count(reports(), 0, &ReportBrief::read);
}

MANAGER(MailManager)

}  // namespace ovri
