#include "ovri/net/Proto/WorldBoss.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily worldBossFamily() {
    return FAMILY_OF<WorldBossInfoReq, WorldBossInfoRsp, WorldBossAutoFightReq, WorldBossAutoFightRsp, WorldBossAccReq,
                     WorldBossAccRsp, WorldBossFightReq, WorldBossFightNotify, WorldBossTechInfoReq,
                     WorldBossTechInfoRsp, WorldBossTechLvReq, WorldBossTechLvRsp, WorldBossRankReq, WorldBossRankRsp,
                     WorldBossFormationReq, WorldBossFormationRsp, WorldBossFormationSetReq, WorldBossFormationSetRsp,
                     WorldBossRankNotity, WorldBossCloseModReq, WorldBossTroopReq, WorldBossTroopRsp,
                     WorldBossTroopNotify, WorldBossMapInfoNotify, WorldBossMapStateNotify, WorldBossHurtNotify>;
}

}  // namespace ovri
