/*
 * Supplies the codec table for fights, sweeps and replays, FightRes included.
 */
#include "ovri/net/Proto/Fight.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily fightFamily() {
    return FAMILY_OF<FightReq, FightRes, FightResV2, FightSweepRsp, FightReportReq, FightReportRsp>;
}

}  // namespace ovri
