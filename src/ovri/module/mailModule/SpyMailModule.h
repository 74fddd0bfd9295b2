#pragma once

#include "ovri/module/common/report/ReportWindow.h"
#include "ovri/module/mailModule/ReportData.h"

namespace ovri {

/// Shows a scout report, the player's own or one that was shared in chat. It is opened with a ScoutReportData.
class SpyMailModule : public ReportWindow {
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    std::vector<Key> keysFor(const ReportScoutInfo& report);
};

}  // namespace ovri
