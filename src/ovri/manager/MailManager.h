#pragma once

#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Mail.h"

namespace ovri {

struct MailState {
    std::vector<MailBrief> mails;
    std::vector<ReportBrief> reports;
};

/// The player's mails and reports.
class MailManager : public Manager<MailState> {
public:
    void reqGetMailInfo();
    void reqGetReportBriefInfo();

    const std::vector<MailBrief>& mails() const { return _state.mails; }
    const std::vector<ReportBrief>& reports() const { return _state.reports; }

private:
    void registerAll() override;
};

}  // namespace ovri
