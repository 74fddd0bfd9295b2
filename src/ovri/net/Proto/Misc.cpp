/*
 * Groups the messages of several small features into one MessageFamily.
 */
#include "ovri/net/Proto/Misc.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily miscFamily() {
    // The ids run from 12026 to 12078 with gaps, some of which optionFamily() fills, such as
    // 12065.
    return FAMILY_OF<RefugeeListReq, RefugeeListRsp, RefugeeRewardReq, RefugeeRewardRsp, RewardReminderInfoReq,
                     RewardReminderInfoRsp, RewardReminderDrawReq, RewardReminderDrawRsp, RefugeeBornNotify,
                     AntiCheatReq, VipTasteExpireNotify, ModuleRewardsReq, ModuleRewardsAddNotify,
                     ModuleRewardsDelNotify, OfflineStatDataReq, OfflineStatDataRsp>;
}

}  // namespace ovri
