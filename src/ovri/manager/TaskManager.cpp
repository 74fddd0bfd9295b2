#include "ovri/manager/TaskManager.h"

#include "ovri/core/request.h"

namespace ovri {

void TaskManager::registerAll() {
    addEvent<TaskInfoRsp>([this](TaskInfoRsp& reply) { _state.tasks = reply; });
    addEvent<TaskActiveInfoRsp>([this](TaskActiveInfoRsp& reply) { _state.activity = reply; });
    addEvent<TaskCheckCompleteRsp>([this](TaskCheckCompleteRsp& reply) { _state.checkedTaskDone = reply.state != 0; });
}

void TaskManager::reqGetTaskInfo() {
    request(TaskInfoReq{});
}

void TaskManager::reqTaskActiveInfoReq() {
    request(TaskActiveInfoReq{});
}

void TaskManager::reqTaskCheckCompleteReq(Int64 id) {
    request(TaskCheckCompleteReq{.id = id});
}

MANAGER(TaskManager)

}  // namespace ovri
