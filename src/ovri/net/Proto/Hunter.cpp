/*
 * Gathers the training camp's messages, 12600 to 12617, into one MessageFamily.
 */
#include "ovri/net/Proto/Hunter.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily hunterFamily() {
    // Each request is followed by its reply, numbered one higher, even where the reply carries no
    // fields.
    return FAMILY_OF<HunterInfoReq, HunterInfoRsp, HunterWaveEndReq, HunterWaveEndRsp, HunterAsstAttackReq,
                     HunterAsstAttackRsp, HunterChallengeReq, HunterChallengeRsp, HunterSkillUpReq, HunterSkillUpRsp,
                     HunterTalentActReq, HunterTalentActRsp, HunterKillMonsterReq, HunterKillMonsterRsp, HunterPanelReq,
                     HunterPanelRsp, HunterItemReq, HunterItemRsp>;
}

}  // namespace ovri
