/*
 * Groups the arena messages, numbered 12300 to 12325, into one MessageFamily.
 */
#include "ovri/net/Proto/Arena.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily arenaFamily() {
    // ArenaChallengeReq stands without an Rsp because FightResV2 answers it; every other request
    // here is followed by its own.
    return FAMILY_OF<ArenaInfoReq, ArenaInfoRsp, ArenaFormationReq, ArenaFormationRsp, ArenaFormationSettingReq,
                     ArenaFormationSettingRsp, ArenaChallengeReq, ArenaReadReportReq, ArenaReadReportRsp,
                     ArenaDelReportReq, ArenaDelReportRsp, ArenaRankRewardReq, ArenaRankRewardRsp, ArenaExchangeReq,
                     ArenaExchangeRsp, ArenaBuyTimesReq, ArenaBuyTimesRsp, ArenaReportReq, ArenaReportRsp,
                     ArenaShareReportReq, ArenaShareReportRsp, ArenaTheFirstReq, ArenaTheFirstRsp, ArenaCleanCdTimeReq,
                     ArenaCleanCdTimeRsp>;
}

}  // namespace ovri
