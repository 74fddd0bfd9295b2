#include "ovri/manager/MainManager.h"

#include "ovri/core/request.h"

namespace ovri {

void MainManager::registerAll() {
    addEvent<RewardReminderInfoRsp>([this](RewardReminderInfoRsp& reply) { _state.reminders = reply.rewardInfoList; });
}

void MainManager::reqRewardReminderInfoReq() {
    request(RewardReminderInfoReq{});
}

MANAGER(MainManager)

}  // namespace ovri
