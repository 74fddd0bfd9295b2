#include "ovri/manager/ArenaManager.h"

#include "ovri/core/request.h"
#include "ovri/module/common/language.h"
#include "ovri/net/Proto/Arena.h"

namespace ovri {

void ArenaManager::registerAll() {
    addEvent<ArenaFormationRsp>(
        [this](const ArenaFormationRsp& reply) { _state.formation = Formation::from(reply.formationInfo); });
    addEvent<ArenaFormationSettingRsp>([this](const ArenaFormationSettingRsp& reply) {
        _state.formation = Formation::from(reply.formationInfo);
        showKey("commander_result_success_text");
    });
}

void ArenaManager::reqArenaFormationSettingReq(const WeaponFormation& formation) {
    request(ArenaFormationSettingReq{formation});
}

void ArenaManager::reqArenaShareReportReq(Int64 sharerId, Int64 reportId) {
    request(ArenaShareReportReq{sharerId, reportId});
}

MANAGER(ArenaManager)

}  // namespace ovri
