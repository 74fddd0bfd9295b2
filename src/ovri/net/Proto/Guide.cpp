/*
 * Gathers the tutorial's messages into one MessageFamily; only the reward request has a reply.
 */
#include "ovri/net/Proto/Guide.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily guideFamily() {
    return FAMILY_OF<GuideRewardReq, GuideRewardRsp, GuideOutVillageReq, SaveGuideStepReq>;
}

}  // namespace ovri
