/*
 * Builds the MessageFamily for the commander's level, skills, buffs and chips.
 */
#include "ovri/net/Proto/Commander.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily commanderFamily() {
    // The numbers fall into separate blocks, 11200 to 11201 for the command level and 11600 to
    // 11637 for the rest, so the family is not one unbroken range.
    return FAMILY_OF<CaptainUpgradeReq, CaptainUpgradeRsp, PlayerSkillInfoReq, PlayerSkillInfoRsp,
                     PlayerSkillUpgradeReq, PlayerSkillUpgradeRsp, PlayerSkillResetReq, PlayerSkillResetRsp,
                     PlayerSkillUseReq, PlayerSkillUseRsp, PlayerBuffInfoReq, PlayerBuffInfoRsp, PlayerBuffAddNotify,
                     PlayerBuffRemoveNotify, PlayerBuffChangeNotify, ChipSkillInfoReq, ChipSkillInfoRsp,
                     ChipSkillActivateReq, ChipSkillActivateRsp, ChipAuraActivateReq, ChipAuraActivateRsp,
                     ChipSkillUpgradeReq, ChipSkillUpgradeRsp>;
}

}  // namespace ovri
