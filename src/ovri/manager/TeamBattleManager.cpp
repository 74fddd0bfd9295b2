#include "ovri/manager/TeamBattleManager.h"

#include "ovri/core/request.h"
#include "ovri/module/common/language.h"
#include "ovri/net/Proto/CorpsWar.h"

namespace ovri {

void TeamBattleManager::registerAll() {
    const auto storeLineUp = [this](const auto& reply) {
        _state.lineUp = Formation::of(reply.unitList, reply.generalList);
    };
    addEvent<CorpsWarSignUpInfoRsp>([this, storeLineUp](const CorpsWarSignUpInfoRsp& reply) {
        _state.state = reply.state;
        storeLineUp(reply);
    });
    addEvent<CorpsWarSettingRsp>(storeLineUp);
    addEvent<CorpsWarSettingInfoRsp>(storeLineUp);
    addEvent<CropsWarSignUpRsp>([this] { _state.state = 1; });
    addEvent<CorpsWarStateNotify>([this](const CorpsWarStateNotify& push) { _state.state = push.state; });
    addEvent<CorpsWarSignUpCancelRsp>([this] { _state = {}; });
}

void TeamBattleManager::setMyArmTable(const Formation& lineUp) {
    if (_state.state == 0) return showKey("teamBattle_1087");
    request(CorpsWarSettingReq{
        .unitList = lineUp.weaponUnits(), .generalList = lineUp.generalUnits(), .shipIndex = lineUp.shipIndex});
}

MANAGER(TeamBattleManager)

}  // namespace ovri
