#pragma once

#include "ovri/data/GameDef.h"
#include "ovri/net/Proto/Mail.h"

namespace ovri {

/// What the viewer of a report is opened with. Without the report it stays closed.
template <class Info>
struct ReportData {
    std::optional<Info> info;
    String openType{GameDef::MAIL_REPORT_TYPE_1};
    FIELDS(info, openType)

    static ReportData sharedInChat(const Info& report) { return {report, String(GameDef::MAIL_REPORT_TYPE_3)}; }
    /// Another player's report: nothing can be done with it, and it gives no place away.
    bool isShared() const { return openType == GameDef::MAIL_REPORT_TYPE_3; }
};

using FightReportData = ReportData<ReportFightInfo>;  // "FightReportMod"
using ScoutReportData = ReportData<ReportScoutInfo>;  // "SpyMailMod"

}  // namespace ovri
