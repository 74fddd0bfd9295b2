#pragma once

#include "ovri/data/GameDef.h"
#include "ovri/net/Proto/Arena.h"

namespace ovri {

/// What "ArenaReportMod" is opened with. Without the report it stays closed.
struct ArenaReportData {
    std::optional<ArenaReportDetail> info;
    int openType = GameDef::ARENA_REPORT_TYPE_1;
    FIELDS(info, openType)

    /// Else it is one of the top of the ladder, or was shared in chat, and can only be looked at.
    bool isOwn() const { return openType == GameDef::ARENA_REPORT_TYPE_1; }
};

}  // namespace ovri
