#pragma once

#include "ovri/module/common/report/ReportWindow.h"

namespace ovri {

/// Shows a report of the arena. It is opened with an ArenaReportData.
class ArenaReportModule : public ReportWindow {
    void registerAll() override;
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
