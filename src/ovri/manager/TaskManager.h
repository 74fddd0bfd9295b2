#pragma once

#include "ovri/data/GameDef.h"
#include "ovri/manager/BaseManager.h"
#include "ovri/net/Proto/Task.h"

namespace ovri {

struct TaskState {
    TaskInfoRsp tasks;
    TaskActiveInfoRsp activity;
    bool checkedTaskDone = false;
    std::optional<Int64> waitingForPopup;
};

/// The player's tasks and today's activity.
class TaskManager : public Manager<TaskState> {
public:
    void reqGetTaskInfo();
    void reqTaskActiveInfoReq();
    void reqTaskCheckCompleteReq(Int64 id = GameDef::GOTO_WORLD_TASK_ID);

    const TaskInfoRsp& tasks() const { return _state.tasks; }
    const TaskActiveInfoRsp& activity() const { return _state.activity; }
    /// Of the task that was last asked about.
    bool checkedTaskDone() const { return _state.checkedTaskDone; }
    /// A completed task that waits to be announced.
    std::optional<Int64> getTaskCompleteId() const { return _state.waitingForPopup; }

private:
    void registerAll() override;
};

}  // namespace ovri
