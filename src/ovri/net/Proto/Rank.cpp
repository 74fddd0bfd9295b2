/*
 * Groups the ranking, power promotion and top player messages into one family, notification
 * included.
 */
#include "ovri/net/Proto/Rank.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily rankFamily() {
    return FAMILY_OF<RankInfoReq, RankInfoRsp, PowerPromoteReq, PowerPromoteRsp, TopPlayerInfoReq, TopPlayerInfoRsp,
                     TopPlayerInfoNotify, PowerTopPlayerIdsReq, PowerTopPlayerIdsRsp>;
}

}  // namespace ovri
