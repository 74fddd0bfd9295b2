/*
 * Groups the session, login and role messages, ids 10000 to 10129, into one MessageFamily.
 */
#include "ovri/net/Proto/Player.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily playerFamily() {
    // ErrCodeNotify stands here once for all families. In a login, FetchRoleListReq comes first,
    // and PlayerLoginReq then names one role by its id.
    return FAMILY_OF<ErrCodeNotify, KickOutNotify, FetchRoleListReq, FetchRoleListRes, PlayerLoginReq, PlayerLoginRes,
                     CheatReq, PlayerAttrNotify, PlayerDecorateReq, PlayerDecorateRsp, PlayerBuyEnergyReq,
                     PlayerBuyEnergyRsp, PlayerEnterMainReq, PlayerEnterMainRsp, PlayerWeaponNotify,
                     PlayerGainLossNotify, FetchServerTimeReq, FetchServerTimeRsp, PlayerGainTipsReq, PlayerGainTipsRsp,
                     TimeTriggerNotify, RandomNameReq, RandomNameRsp, NamingReq, NamingRsp, PushBindInfoReq,
                     AppEventReq, RenameReq, RenameRsp>;
}

}  // namespace ovri
