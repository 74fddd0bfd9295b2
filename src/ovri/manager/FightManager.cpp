#include "ovri/manager/FightManager.h"

#include "ovri/core/request.h"
#include "ovri/event/EventName.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Fight.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {

void FightManager::registerAll() {
    // A fight that the server refuses must not hold back all further gains.
    addEvent<ErrCodeNotify>([this] {
        if (!_state.fighting || isOpen("FightMod")) return;
        _state.fighting = false;
        if (_state.holds == 0) dispatchEvent(EventName::GAIN_HOLD_ENDED);
    });
}

void FightManager::reqFight(Int64 stageId, const Formation& army, FightType type) {
    request(FightReq{.type = static_cast<UInt16>(type),
                     .id = stageId,
                     .fightUnit = army.fightUnits(),
                     .generalUnitList = army.generalUnits(),
                     .shipIndex = static_cast<Int16>(army.shipIndex)});
    _state.fighting = true;
    _state.askedStage = type == FightType::Sweep ? 0 : stageId;
}

Callback FightManager::beginHold() {
    ++_state.holds;
    return bind([this] {
        if (--_state.holds == 0) dispatchEvent(EventName::GAIN_HOLD_ENDED);
    });
}

MANAGER(FightManager)

}  // namespace ovri
