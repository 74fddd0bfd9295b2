/*
 * Keeps the player's mails and reports in step with the server and answers what the windows ask
 * about them. The request methods only send; the handlers change _state when a reply or a push
 * arrives, and those that touch mails or reports then dispatch a new badge count. Mails and
 * reports are held as briefs for the lists, and whole once they have come in full, so that
 * openMail() and openReport() can go without the server. A change to a mail may therefore have to
 * reach both copies.
 */
#include "ovri/manager/MailManager.h"

#include "engine/load.h"
#include "engine/loop.h"
#include "ovri/core/requestOnce.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/FightManager.h"
#include "ovri/module/TabData.h"
#include "ovri/module/fightModule/FightData.h"
#include "ovri/module/language.h"
#include "ovri/module/mailModule/ReportData.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Misc.h"

namespace ovri {

using namespace MailCodes;

void MailManager::registerAll() {
    hearMails();
    hearReportLists();
    hearWholeReports();
}

void MailManager::hearMails() {
    addEvent<MailInfoRsp>([this](MailInfoRsp& reply) {
        _state.mails.replace(reply.mailList);
        updateEMailInfoBySort();
    });
    addEvent<MailInfoNotify>([this](MailInfoNotify& push) {
        _state.mails.merge(push.mailList);
        updateEMailInfoBySort();
    });
    addEvent<MailDelNotify>([this](MailDelNotify& push) {
        for (const Int64 id : push.IdList) _state.mails.remove(id);
        updateEMailInfoBySort();
    });
    addEvent<DelMailRsp>([this](DelMailRsp& reply) {
        // The work is done on a copy, because one reply can cover a single mail or a whole scope:
        // isAmong() decides from type and id which briefs are meant, and what is left goes back
        // into the store.
        auto kept = _state.mails.all();
        std::erase_if(kept, [&](const MailBrief& mail) { return isAmong(mail, reply.type, reply.mailId); });
        _state.mails.replace(kept);
        updateEMailInfoBySort();
        showKey("mail_remove_surcess_tips");
    });
    addEvent<GetMailRewardRsp>([this](GetMailRewardRsp& reply) {
        // Brief and whole mail each carry a rewardState. Either may be absent, for example the
        // whole one if the mail was never opened, so both lookups are checked.
        if (MailBrief* brief = _state.mails.find(reply.mailId)) brief->rewardState = 1;
        if (MailInfo* mail = findIn(_state.openedMails, reply.mailId)) mail->rewardState = 1;
        updateEMailInfoBySort();
    });
    addEvent<GetAllAttachmentRsp>([this] {
        for (const MailBrief& each : _state.mails.all()) {
            // The id comes from the store itself, so the lookup is dereferenced without a check.
            // It is needed because the loop variable is const.
            MailBrief& brief = *_state.mails.find(each.id);
            // Mails without rewards are marked as well; hasUntakenAttachments() looks at
            // rewardState only where hasRewards is 1. Setting state takes them all out of the
            // unread count.
            brief.state = brief.rewardState = 1;
        }
        for (auto& [id, mail] : _state.openedMails) mail.rewardState = 1;
        updateEMailInfoBySort();
    });
    addEvent<ReadMailRsp>([this](ReadMailRsp& reply) { mailRead(reply); });
    addEvent<SendMailRsp>([] { showKey("mail_1038"); });
    addEvent<MailRecentContactsRsp>([this](MailRecentContactsRsp& reply) { _state.contacts = reply.infoList; });
}

// Handles replies for all received mails and for one mail. A reply for one mail that brings no
// mail changes nothing and opens nothing.
void MailManager::mailRead(const ReadMailRsp& reply) {
    if (reply.type == ALL_RECEIVED) {
        // Sent mails are marked along with the received ones, which leaves the badge right because
        // getReciveTotalAndWD() skips them.
        for (const MailBrief& each : _state.mails.all()) _state.mails.find(each.id)->state = 1;
        updateEMailInfoBySort();
        showKey("commander_result_success_text");
    } else if (reply.type == ONE_MAIL && !reply.mailList.empty()) {
        const MailInfo& mail = reply.mailList.front();
        if (MailBrief* brief = _state.mails.find(mail.id)) brief->state = 1;
        // Stored before the window opens, so that the next openMail() for this id finds it and
        // sends no request.
        _state.openedMails[mail.id] = mail;
        updateEMailInfoBySort();
        open("ReadEMailMod", mail);
    }
}

void MailManager::hearReportLists() {
    addEvent<ReportBriefRsp>([this](ReportBriefRsp& reply) {
        _state.reports.replace(reply.reportList);
        updateCollectInfo();
    });
    addEvent<ReportBriefNotify>([this](ReportBriefNotify& push) {
        _state.reports.merge(push.reportBriefList);
        // Deletion comes after the merge, so an id that is in both lists of one push ends up
        // deleted.
        _state.reports.removeIf([&](auto& report) { return std::ranges::count(push.deleteList, report.id) > 0; });
        updateCollectInfo();
    });
    addEvent<ReportReadAllRsp>([this] {
        _state.reports.markAllRead();
        // Reading changes neither sendTime nor id, so the order stands and only the badge has to
        // be told.
        updateReportRead();
    });
    addEvent<ReportCollectRsp>([this](ReportCollectRsp& reply) {
        // The reply's type is stored as it is, and the getters take a report as collected only
        // where this is 1.
        if (ReportBrief* report = _state.reports.find(reply.id)) report->collected = reply.type;
        updateCollectInfo();
        showKey(reply.type == 0 ? "mail_1029" : "mail_1030");
    });
    addEvent<ReportDeleteRsp>([this](ReportDeleteRsp& reply) {
        // The reply's id is either that of one report or one of the scope values ALL_REPORTS and
        // ALL_COLLECTED, which is why isAmong() decides and the text below differs.
        _state.reports.removeIf([&](const ReportBrief& report) { return isAmong(report, reply.id); });
        updateCollectInfo();
        showKey(reply.id == ALL_REPORTS     ? "mail_1031"
                : reply.id == ALL_COLLECTED ? "mail_1033"
                                            : "mail_remove_surcess_tips");
    });
}

void MailManager::hearWholeReports() {
    // Common to fights and scout reports: stores the whole report, marks its brief as read and
    // updates the badge. The handlers capture it by value, since this local is gone by the time
    // they run.
    const auto keep = [this](const auto& report) {
        _state.reports.keep(report);
        _state.reports.markRead(report.id);
        updateReportRead();
    };
    addEvent<ReportFightInfoRsp>([keep](ReportFightInfoRsp& reply) {
        keep(reply.report);
        open("FightReportMod", FightReportData{reply.report});
    });
    addEvent<ReportScoutInfoRsp>([this, keep](ReportScoutInfoRsp& reply) {
        keep(reply.report);
        // Counts toward the limit in checkCanDetect(). A scout report fetched from the list counts
        // like one from reqScout(), as both arrive here; one opened from the store does not.
        ++_state.scoutReports;
        the<ArmoryManager>().saveScoutReportInfo(reply.report);
        open("SpyMailMod", ScoutReportData{reply.report});
    });
    // Reports shared in chat are shown but not kept, so neither the list nor the badge changes.
    addEvent<ReportShareFightInfoRsp>(
        [](ReportShareFightInfoRsp& reply) { open("FightReportMod", FightReportData::sharedInChat(reply.report)); });
    addEvent<ReportShareScoutInfoRsp>(
        [](ReportShareScoutInfoRsp& reply) { open("SpyMailMod", ScoutReportData::sharedInChat(reply.report)); });
    addEvent<FightReportRsp>([](FightReportRsp& reply) { open("FightMod", FightData::ofReport(reply)); });
}

void MailManager::reqGetMailInfo() {
    request(MailInfoReq{});
}

void MailManager::reqToSendEMail(const std::vector<String>& receivers, const String& title, const String& content) {
    requestOnce<SendMailRsp>(SendMailReq{receivers, title, content});
}

void MailManager::reqReadEMail(MailScope scope, Int64 mailId) {
    requestOnce<ReadMailRsp>(ReadMailReq{scope, mailId});
}

void MailManager::reqDeleteMail(Int64 mailId, MailScope scope) {
    requestOnce<DelMailRsp>(DelMailReq{mailId, scope});
}

void MailManager::reqGetEMailRewards(Int64 mailId) {
    requestOnce<GetMailRewardRsp>(GetMailRewardReq{mailId});
}

void MailManager::reqGetAllAttachmentReq() {
    requestOnce<GetAllAttachmentRsp>(GetAllAttachmentReq{});
}

void MailManager::reqMailRecentContactsReq() {
    request(MailRecentContactsReq{});
}

void MailManager::openMail(Int64 mailId) {
    if (const MailInfo* mail = getEMailDetailObj(mailId)) return open("ReadEMailMod", *mail);
    reqReadEMail(ONE_MAIL, mailId);
}

std::vector<MailBrief> MailManager::mailsOf(MailType type) const {
    std::vector<MailBrief> mails;
    for (const MailBrief& mail : _state.mails.all()) {
        if (mail.type != type) continue;
        mails.push_back(mail);
        // Sent mails are handed out as read whatever their stored state. Only the copy is changed,
        // not the store.
        if (type == SENT) mails.back().state = 1;
    }
    // The id settles equal times: of two mails sent at 500 with ids 7 and 9, 9 comes first.
    sortBy(mails, descending(&MailBrief::sendTime), descending(&MailBrief::id));
    return mails;
}

Int64 MailManager::getSendTotal() const {
    return std::ranges::count(_state.mails.all(), SENT, &MailBrief::type);
}

MailManager::Count MailManager::getReciveTotalAndWD() const {
    Count count;
    for (const MailBrief& mail : _state.mails.all()) {
        if (mail.type != RECEIVED) continue;
        ++count.total;
        // The comparison adds 0 or 1: received mails with states 0, 1 and 0 give a total of 3 and
        // 2 unread.
        count.unread += mail.state == 0;
    }
    return count;
}

bool MailManager::hasUntakenAttachments() const {
    return std::ranges::any_of(_state.mails.all(), [](const MailBrief& mail) {
        return mail.type == RECEIVED && mail.hasRewards == 1 && mail.rewardState == 0;
    });
}

void MailManager::reqGetReportBriefInfo() {
    request(ReportBriefReq{});
}

void MailManager::reqGetReportDetailInfo(Int64 reportId) {
    const ReportBrief* report = _state.reports.find(reportId);
    const ReportInfoReq message{reportId};
    // The message is the same for both kinds; the brief's type decides which reply is awaited. An
    // id without a brief is treated as a fight.
    report && report->type == SCOUTING ? requestOnce<ReportScoutInfoRsp>(message)
                                       : requestOnce<ReportFightInfoRsp>(message);
}

void MailManager::reqToSetAllReadReport() {
    request(ReportReadAllReq{});
}

void MailManager::reqCollectReport(Int64 reportId, bool collect) {
    requestOnce<ReportCollectRsp>(ReportCollectReq{reportId, collect});
}

void MailManager::reqDeleteReport(Int64 reportId) {
    if (reportId == ALL_REPORTS || reportId == ALL_COLLECTED) return;
    requestOnce<ReportDeleteRsp>(ReportDeleteReq{reportId});
}

// The scope travels in the field that otherwise holds the id of one report.
void MailManager::reqDeleteReport(ReportScope scope) {
    requestOnce<ReportDeleteRsp>(ReportDeleteReq{scope});
}

void MailManager::reqReportShareInfoReq(Int64 roleId, Int64 reportId) {
    request(ReportShareInfoReq{roleId, reportId});
}

void MailManager::openReport(Int64 reportId) {
    // The stored report is wrapped as in hearWholeReports(), so the window gets the same kind of
    // data either way.
    if (auto* scouting = getSpyReportIdObj(reportId)) return open("SpyMailMod", ScoutReportData{*scouting});
    if (auto* fight = getReportDetailObj(reportId)) return open("FightReportMod", FightReportData{*fight});
    reqGetReportDetailInfo(reportId);
}

std::vector<ReportBrief> MailManager::getAllCollectedInfo() const {
    std::vector<ReportBrief> collection = getAllReportInfo();
    std::erase_if(collection, [](const ReportBrief& report) { return report.collected != 1; });
    return collection;
}

Int64 MailManager::getCurCollectNum() const {
    return std::ranges::count(getAllReportInfo(), 1, &ReportBrief::collected);
}

bool MailManager::isCollected(Int64 reportId) const {
    const ReportBrief* report = findBy(getAllReportInfo(), &ReportBrief::id, reportId);
    return report && report->collected == 1;
}

// Sorts nothing: mailsOf() puts mails in order each time it is asked. The count is taken afresh,
// so this must run after a change to the mails, not before.
void MailManager::updateEMailInfoBySort() const {
    dispatchEvent(EventName::TAB_MODULE_SET_UNREAD, TabUnread{"MailMod", RECEIVED_TAB, getReciveTotalAndWD().unread});
}

// Reports, unlike mails, are sorted in the store, and getAllReportInfo() hands them out as they
// lie. New briefs must therefore be followed by this call.
void MailManager::updateCollectInfo() {
    _state.reports.sort(descending(&ReportBrief::sendTime), descending(&ReportBrief::id));
    updateReportRead();
}

void MailManager::updateReportRead() const {
    dispatchEvent(EventName::TAB_MODULE_SET_UNREAD, TabUnread{"MailMod", REPORTS_TAB, getReportWDnum()});
}

void MailManager::reqFightReportReq(Int64 battleId) {
    // While the answer is on its way.
    if (requestOnce<FightReportRsp>(FightReportReq{battleId})) loadImage(FightManager::battlefield(), {});
}

void MailManager::reqScout(int position) {
    requestOnce<ReportScoutInfoRsp>(ScoutReq{static_cast<UInt32>(position)});
}

// Asking has an effect. With a limit of 37 it is true for counts 0 to 36; at 37 it starts a new
// count and returns false, and the next call is true again.
bool MailManager::checkCanDetect() {
    if (_state.scoutReports < _state.scoutLimit) return true;
    restartScoutCount();
    return false;
}

// Also runs from setUp(), because the initial limit of 0 would make the very first check fail.
void MailManager::restartScoutCount() {
    constexpr int FEWEST = 30, MOST = 50;
    _state.scoutReports = 0;
    _state.scoutLimit = loop().random(FEWEST, MOST);
}

void MailManager::reqAntiCheat(bool passed) {
    request(AntiCheatReq{passed});
}

MANAGER(MailManager)

}  // namespace ovri
