/*
 * Gathers the task, activeness, military task and merit box messages into one family value.
 */
#include "ovri/net/Proto/Task.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily taskFamily() {
    // Listed in id order, 11700 to 11722 without a gap; TaskInfo stays out because it has FIELDS
    // but no message id.
    return FAMILY_OF<TaskInfoReq, TaskInfoRsp, TaskCompleteReq, TaskCompleteRsp, TaskInfoNotify, TaskActiveInfoReq,
                     TaskActiveInfoRsp, TaskActiveInfoNotify, TaskActiveRewardReq, TaskActiveRewardRsp,
                     TaskCheckCompleteReq, TaskCheckCompleteRsp, MilitaryTaskCompleteReq, MilitaryTaskCompleteRsp,
                     JungongRewardReq, JungongRewardRsp, MilitaryTaskNotify, MilitaryTaskAcitiveReq,
                     MilitaryTaskAcitiveRsp, MilitaryTaskCompleteDirectReq, MilitaryTaskCompleteDirectRsp,
                     MilitaryTaskCancelReq, MilitaryTaskCancelRsp>;
}

}  // namespace ovri
