/*
 * Groups the activity messages, numbered 12200 to 12233, into one MessageFamily.
 */
#include "ovri/net/Proto/Activity.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily activityFamily() {
    // Records such as ActState and ActDetail are left out because they have no message number and
    // travel only as fields of these messages.
    return FAMILY_OF<ActStateListReq, ActStateListRsp, ActStateNotify, ActStateListNotify, ActInfoReq, ActInfoRsp,
                     ActRewardDrawReq, ActRewardDrawRsp, ActDayLoginLoteryReq, ActDayLoginLoteryRsp,
                     ActTresWeaponDrawReq, ActTresWeaponDrawRsp, ActTresWeaponStatusReq, ActTresWeaponStatusRsp,
                     ActPmtpBuyReq, ActPmtpBuyRsp, ActCorpLvRankReq, ActCorpLvRankRsp, ActLotteryReq, ActLotteryRsp,
                     ActRedEnvelopeReq, ActRedEnvelopeRsp, ActBlessRewardInfoReq, ActBlessRewardInfoRsp,
                     ActBlessRewardDrawReq, ActBlessRewardDrawRsp, ActTopRankReq, ActTopRankRsp>;
}

}  // namespace ovri
