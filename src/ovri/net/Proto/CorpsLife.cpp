/*
 * Builds a second MessageFamily of legion messages, covering honour, welfare, chapters, emblems
 * and help. It shares no type with corpsFamily.
 */
#include "ovri/net/Proto/CorpsLife.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily corpsLifeFamily() {
    // Three requests have no type here with the matching Rsp name: CorpsCopyRewardListReq,
    // CorpsAlarmReq and CorpsHelpOtherReq. Code that derives a reply's name from its request would
    // fail on them.
    return FAMILY_OF<
        CorpsHonorInfoReq, CorpsHonorInfoRsp, CorpsMemberHonorRankReq, CorpsMemberHonorRankRsp, CorpsCopyRewardListReq,
        CorpsCopyRewardNotify, CorpsWelfareInfoReq, CorpsWelfareInfoRsp, CorpsWelfareReceiveReq, CorpsWelfareReceiveRsp,
        CorpsChapterInfoReq, CorpsChapterInfoRsp, CorpsCopyNotify, CorpsCopyRewardReq, CorpsCopyRewardRsp,
        CorpsChapterNotify, CorpsCopyCounterReq, CorpsCopyCounterRsp, CorpsAlarmReq, CorpsAlarmNotify,
        CorpsBuyEmblemReq, CorpsBuyEmblemRsp, CorpsActiveEmblemReq, CorpsActiveEmblemRsp, CorpsLeaderMigrateReq,
        CorpsLeaderMigrateRsp, CorpsHelpInfoReq, CorpsHelpInfoRsp, CorpsHelpOtherReq, CorpsAddHelpNotify, CorpsHelpReq,
        CorpsHelpRsp, CorpsHelpNotify, CorpsRewardAssignReq, CorpsRewardAssignRsp, CorpsBuyCallupReq, CorpsBuyCallupRsp,
        CorpsCopyGetAllRewardReq, CorpsCopyGetAllRewardRsp, CorpsImpeachChiefReq, CorpsImpeachChiefRsp>;
}

}  // namespace ovri
