/*
 * Gathers the messages about generals and their draw, 12500 to 12519, into one MessageFamily.
 */
#include "ovri/net/Proto/General.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily generalFamily() {
    // GeneralInfo isn't listed because it has no number of its own and travels inside
    // GeneralInfoRsp.
    return FAMILY_OF<GeneralInfoReq, GeneralInfoRsp, GeneralRecruitReq, GeneralRecruitRsp, GeneralUpgradeReq,
                     GeneralUpgradeRsp, GeneralUpQualReq, GeneralUpQualRsp, GeneralUpSkillReq, GeneralUpSkillRsp,
                     GeneralAppointReq, GeneralAppointRsp, GeneralStatusNotify, GeneralDrawPrizesReq,
                     GeneralDrawPrizesRsp, GeneralDrawReq, GeneralDrawRsp, GeneralDrawResetReq, GeneralDrawResetRsp>;
}

}  // namespace ovri
