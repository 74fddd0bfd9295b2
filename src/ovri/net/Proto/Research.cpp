/*
 * Groups the messages of research, agents, scientists, manufacturing and the shop into one family.
 */
#include "ovri/net/Proto/Research.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily researchFamily() {
    // The three ResearchTech requests have no Rsp of their own: ResearchListNotify answers each,
    // so it must stay in the list with them.
    return FAMILY_OF<ResearchListReq, ResearchListRsp, ResearchListNotify, ResearchTechReq, ResearchTechSpeedReq,
                     ResearchTechCancelReq, ResearchAgentReq, ResearchAgentRsp, ResearchReceiveReq, ResearchReceiveRsp,
                     ResearchRewardReq, ResearchRewardRsp, ActiveScientistReq, ActiveScientistRsp, DiyProductionInfoReq,
                     DiyProductionInfoRsp, DiyProductionMakeReq, DiyProductionMakeRsp, DiyProductionNotify,
                     DiyProductionSpeedReq, DiyProductionSpeedRsp, DiyProductionCancelReq, DiyProductionCancelRsp,
                     MallBuyItemReq, MallBuyItemRsp>;
}

}  // namespace ovri
