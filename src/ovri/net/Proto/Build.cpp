/*
 * Groups the messages of two number ranges, 10400 to 10417 for buildings and 10500 to 10503 for
 * prosperity, into one MessageFamily.
 */
#include "ovri/net/Proto/Build.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily buildFamily() {
    return FAMILY_OF<BuildUpgrateReq, BuildUpgrateRes, BuildUpgrateNotify, BuildCancelUpgrateReq, BuildCancelUpgrateRsp,
                     BuildAccUpgrateReq, BuildAccUpgrateRsp, BuildDismantleReq, BuildDismantleRsp, BuildAddQueueReq,
                     BuildAddQueueRsp, BuildAutoInfoReq, BuildAutoInfoRsp, BuildAutoSetReq, BuildAutoSetRsp,
                     BuildAutoBuyReq, BuildAutoBuyRsp, ProsperRecoverReq, ProsperRecoverRsp, ProsperActivateReq,
                     ProsperActivateRsp>;
}

}  // namespace ovri
