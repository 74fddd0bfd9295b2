#pragma once

#include "ovri/data/MailCodes.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/manager/ReportStore.h"
#include "ovri/net/Proto/Mail.h"

namespace ovri {

struct MailState {
    KeyedStore<MailBrief, &MailBrief::id> mails;
    std::map<Int64, MailInfo> openedMails;
    std::vector<RecentContacts> contacts;
    ReportStore<ReportBrief, &ReportBrief::read, ReportFightInfo, ReportScoutInfo> reports;
    int scoutReports = 0;  // since the last quiz
    int scoutLimit = 0;
};

/// The player's mails and reports; it opens each when it arrives whole. It also replays any stored fight, and scouts.
/// All lists have the newest first.
class MailManager : public Manager<MailState> {
public:
    /// The tabs of the mail window.
    enum Tab { RECEIVED_TAB = 1, SENT_TAB, REPORTS_TAB, COLLECTED_TAB };

    // Mails

    void reqGetMailInfo();
    void reqToSendEMail(const std::vector<String>& receivers, const String& title, const String& content);
    void reqReadEMail(MailCodes::MailScope scope, Int64 mailId = 0);
    void reqDeleteMail(Int64 mailId, MailCodes::MailScope scope);
    void reqGetEMailRewards(Int64 mailId);
    void reqGetAllAttachmentReq();
    void reqMailRecentContactsReq();
    /// At once if it has been read before, else when the server has sent it.
    void openMail(Int64 mailId);

    std::vector<MailBrief> getReciveEMailInfo() const { return mailsOf(MailCodes::RECEIVED); }
    std::vector<MailBrief> getSendEMailInfo() const { return mailsOf(MailCodes::SENT); }
    Int64 getSendTotal() const;
    struct Count {
        Int64 total = 0, unread = 0;
    };
    Count getReciveTotalAndWD() const;
    bool hasUntakenAttachments() const;
    const MailInfo* getEMailDetailObj(Int64 mailId) const { return findIn(_state.openedMails, mailId); }
    const std::vector<RecentContacts>& getContactsList() const { return _state.contacts; }

    // Reports

    void reqGetReportBriefInfo();
    void reqGetReportDetailInfo(Int64 reportId);
    void reqToSetAllReadReport();
    void reqCollectReport(Int64 reportId, bool collect);
    /// Sends nothing for an id that the server would take for many reports.
    void reqDeleteReport(Int64 reportId);
    void reqDeleteReport(MailCodes::ReportScope scope);
    void reqReportShareInfoReq(Int64 roleId, Int64 reportId);
    /// As openMail().
    void openReport(Int64 reportId);

    const std::vector<ReportBrief>& getAllReportInfo() const { return _state.reports.all(); }
    std::vector<ReportBrief> getAllCollectedInfo() const;
    Int64 getCurCollectNum() const;
    Int64 getReportTotal() const { return std::ssize(getAllReportInfo()); }
    Int64 getReportWDnum() const { return _state.reports.unread(); }
    bool isCollected(Int64 reportId) const;
    const ReportFightInfo* getReportDetailObj(Int64 id) const { return _state.reports.detail<ReportFightInfo>(id); }
    const ReportScoutInfo* getSpyReportIdObj(Int64 id) const { return _state.reports.detail<ReportScoutInfo>(id); }

    /// The unread mails and reports.
    Int64 getEMailWDtotal() const { return getReciveTotalAndWD().unread + getReportWDnum(); }
    // Each tells the mail window what its tab's badge shows.
    void updateEMailInfoBySort() const;
    void updateReportRead() const;

    // Replays and scouting

    /// The reply opens the fight screen.
    void reqFightReportReq(Int64 battleId);
    /// The reply opens the scout report.
    void reqScout(int position);
    /// False once after every 30 to 50 scout reports: the player must then show that he is no program.
    bool checkCanDetect();
    void reqAntiCheat(bool passed);

private:
    void registerAll() override;
    void hearMails();
    void hearReportLists();
    void hearWholeReports();
    void setUp() override { restartScoutCount(); }
    void restartScoutCount();
    std::vector<MailBrief> mailsOf(MailCodes::MailType type) const;
    void mailRead(const ReadMailRsp& reply);
    void updateCollectInfo();
};

}  // namespace ovri
