#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/manager/KeyedStore.h"
#include "ovri/net/Proto/Mail.h"

namespace ovri {

struct MailState {
    KeyedStore<MailBrief, &MailBrief::id> mails;
    KeyedStore<ReportBrief, &ReportBrief::id> reports;
    int scoutReports = 0;  // since the last quiz
    int scoutLimit = 0;
};

/// The player's mails and reports.
class MailManager : public Manager<MailState> {
public:
    void reqGetMailInfo();
    void reqGetReportBriefInfo();
    void reqScout(int position);
    /// False once after every 30 to 50 scout reports: the player must then show that he is no program.
    bool checkCanDetect();

    const std::vector<MailBrief>& mails() const { return _state.mails.all(); }
    const std::vector<ReportBrief>& reports() const { return _state.reports.all(); }
    /// The unread mails and reports.
    Int64 getEMailWDtotal() const;

private:
    void registerAll() override;
    void hearMails();
    void hearReports();
    void setUp() override { restartScoutCount(); }
    void restartScoutCount();
};

}  // namespace ovri
