/*
 * Builds the table of codecs for the legion war messages, one entry per struct, and hands it out
 * as a span.
 */
#include "ovri/net/Proto/CorpsWar.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily corpsWarFamily() {
    // An entry's name is cut from the struct's own spelling, so renaming CropsWarSignUpRsp or
    // corpsReportReq also changes the name in the table.
    return FAMILY_OF<CorpsWarSignUpInfoReq, CorpsWarSignUpInfoRsp, CorpsWarSignUpReq, CropsWarSignUpRsp,
                     CorpsMemberSignUpInfoReq, CorpsMemberSignUpInfoRsp, CorpsWarTechInfoReq, CorpsWarTechInfoRsp,
                     CorpsWarTechLearningReq, CorpsWarTechLearningRsp, CorpsWarSettingReq, CorpsWarSettingRsp,
                     CorpsWarBattleReadyNotify, CorpsWarBattleResultNotify, CorpsRankNotify, corpsReportReq,
                     corpsReportRsp, CorpsWarSettingInfoReq, CorpsWarSettingInfoRsp, CorpsWarMemberRankReq,
                     CorpsWarMemberRankRsp, CorpsWarEnterReq, CorpsWarLeaveReq, CorpsWarRankReq,
                     CorpsWarSignUpCancelReq, CorpsWarSignUpCancelRsp, CorpsWarStateNotify>;
}

}  // namespace ovri
