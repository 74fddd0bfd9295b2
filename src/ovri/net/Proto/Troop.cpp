/*
 * Groups the messages for troop tasks, attack alarms, garrisons and marches into one family.
 */
#include "ovri/net/Proto/Troop.h"

#include "ovri/net/Proto/Family.h"

namespace ovri {

MessageFamily troopFamily() {
    // AddTaskTroopReq, SetGarrisonStateReq and RepatriateGarrisonReq have no Rsp partner: their
    // outcome comes as a Notify.
    return FAMILY_OF<TaskTroopReq, TaskTroopRsp, TaskTroopNotify, AddTaskTroopReq, TaskTroopDetailReq,
                     TaskTroopDetailRsp, TaskTroopSpeedUpReq, TaskTroopSpeedUpRsp, TaskTroopReturnReq,
                     TaskTroopReturnRsp, AtkAlarmReq, AtkAlarmRsp, AtkAlarmNotify, GarrisonListReq, GarrisonListRsp,
                     SetGarrisonStateReq, GarrisonStateNotify, RepatriateGarrisonReq, PirateProfitStateReq,
                     PirateProfitStateRsp, MarchingTimeReq, MarchingTimeRsp>;
}

}  // namespace ovri
