#pragma once

#include "ovri/module/common/report/ReportWindow.h"
#include "ovri/module/mailModule/ReportData.h"

namespace ovri {

/// Shows a battle report, the player's own or one that was shared in chat. It is opened with a FightReportData.
class FightReportModule : public ReportWindow {
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    std::vector<Key> keysFor(const ReportFightInfo& report, bool isOwn, const String& opponent);
};

}  // namespace ovri
