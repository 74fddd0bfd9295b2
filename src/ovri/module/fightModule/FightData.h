#pragma once

#include "ovri/net/Proto/Fight.h"

namespace ovri {

/// What "FightMod" is opened with.
///
///     open("FightMod", FightData{.data = reply, .zhanyiId = stage});
///     open("FightMod", FightData::ofReport(reply));
struct FightData {
    FightResV2 data;
    int zhanyiId = 0;       // the stage; 0 for a fight that belongs to none
    bool isReport = false;  // a stored fight, which ends without a result panel
    FIELDS(data, zhanyiId, isReport)

    static FightData ofReport(const FightReportRsp& report) {
        return {.data = {.result = report.result,
                         .atkId = report.atkId,
                         .beAtkId = report.beAtkId,
                         .atkerInfo = report.atkerInfo,
                         .beatkerInfo = report.beatkerInfo,
                         .fightUnit = report.fightUnit,
                         .fightRound = report.fightRound},
                .isReport = true};
    }
};

}  // namespace ovri
