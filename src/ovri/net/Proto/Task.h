#pragma once

// Tasks, daily activeness, the military task and merit boxes.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/CommonRecords.h"

namespace ovri {

/// A task and its progress.
struct TaskInfo {
    Int32 id = 0;      // task id
    Int64 curVal = 0;  // progress
    Int16 state = 0;   // 0 in progress, 1 completed
    FIELDS(id, curVal, state)
};

/// Asks for the tasks and the military task.
struct TaskInfoReq {
    MESSAGE(11700)
};

struct TaskInfoRsp {
    std::vector<TaskInfo> taskList;
    TaskInfo MilitaryTask;                 // its state: 0 running, 1 done, 2 not yet taken
    Int32 JunGongNow = 0;                  // not read: the role attribute is shown
    Int32 jungongReward = 0;               // threshold of the last merit box claimed today; 0 none
    UInt16 isTodayMilitaryTask = 0;        // 1 when the military task was taken today
    Int16 militaryTaskCompletedCount = 0;  // today
    MESSAGE(11701, taskList, MilitaryTask, JunGongNow, jungongReward, isTodayMilitaryTask, militaryTaskCompletedCount)
};

/// Claims the reward of a task.
struct TaskCompleteReq {
    UInt32 id = 0;
    MESSAGE(11702, id)
};

struct TaskCompleteRsp {
    UInt32 id = 0;
    MESSAGE(11703, id)
};

/// Tasks have changed; each replaces the one of its id.
struct TaskInfoNotify {
    std::vector<TaskInfo> taskList;
    MESSAGE(11704, taskList)
};

/// Asks for today's activeness.
struct TaskActiveInfoReq {
    MESSAGE(11705)
};

struct TaskActiveInfoRsp {
    std::vector<Int16> rewardList;         // thresholds whose rewards were claimed today
    std::vector<KeyInt32> taskActiveList;  // target type and the count reached today
    MESSAGE(11706, rewardList, taskActiveList)
};

/// Activeness counts have changed.
struct TaskActiveInfoNotify {
    std::vector<KeyInt32> info;  // target type and the count reached today
    MESSAGE(11707, info)
};

/// Claims an activeness reward.
struct TaskActiveRewardReq {
    Int16 key = 0;  // its threshold
    MESSAGE(11708, key)
};

struct TaskActiveRewardRsp {
    Int16 key = 0;
    MESSAGE(11709, key)
};

/// Asks whether a task has been completed.
struct TaskCheckCompleteReq {
    Int64 id = 0;
    MESSAGE(11710, id)
};

struct TaskCheckCompleteRsp {
    UInt16 state = 0;  // 0 not complete
    MESSAGE(11711, state)
};

/// Claims the reward of the finished military task.
struct MilitaryTaskCompleteReq {
    UInt32 taskId = 0;
    MESSAGE(11712, taskId)
};

struct MilitaryTaskCompleteRsp {
    UInt32 taskId = 0;
    MESSAGE(11713, taskId)
};

/// Claims a daily merit box.
struct JungongRewardReq {
    UInt32 rewardVal = 0;  // its threshold
    MESSAGE(11714, rewardVal)
};

struct JungongRewardRsp {
    UInt32 rewardVal = 0;
    MESSAGE(11715, rewardVal)
};

/// The military task has changed.
struct MilitaryTaskNotify {
    TaskInfo taskInfo;               // id 0: there is none
    Int32 jungongNow = 0;            // not read
    UInt16 isTodayMilitaryTask = 0;  // not read
    Int16 militaryTaskCompletedCount = 0;
    MESSAGE(11716, taskInfo, jungongNow, isTodayMilitaryTask, militaryTaskCompletedCount)
};

/// Takes the military task.
struct MilitaryTaskAcitiveReq {
    UInt32 taskId = 0;
    MESSAGE(11717, taskId)
};

struct MilitaryTaskAcitiveRsp {
    UInt32 taskId = 0;
    MESSAGE(11718, taskId)
};

/// Finishes the military task at once, for gold.
struct MilitaryTaskCompleteDirectReq {
    UInt32 taskId = 0;
    MESSAGE(11719, taskId)
};

struct MilitaryTaskCompleteDirectRsp {
    UInt32 taskId = 0;
    MESSAGE(11720, taskId)
};

/// Gives the military task up.
struct MilitaryTaskCancelReq {
    Int64 id = 0;
    MESSAGE(11721, id)
};

struct MilitaryTaskCancelRsp {
    Int64 id = 0;
    MESSAGE(11722, id)
};

}  // namespace ovri
