#include "ovri/manager/FightManager.h"

#include "engine/load.h"
#include "ovri/core/requestOnce.h"
#include "ovri/data/ChapterTables.h"
#include "ovri/data/MapTables.h"
#include "ovri/event/EventName.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Fight.h"

namespace ovri {

void FightManager::registerAll() {
    // A fight that the server refuses must not hold back all further gains. If the error was about something else, the
    // screen holds them back again as it opens.
    addEvent(REQUEST_FAILURES, [this] { callOff(); });
}

void FightManager::callOff() {
    if (!_state.fighting || isOpen("FightMod")) return;
    _state.fighting = false;
    if (_state.holds == 0) dispatchEvent(EventName::GAIN_HOLD_ENDED);
}

void FightManager::reqFight(Int64 stageId, const Formation& army, FightType type) {
    const FightReq order{.type = static_cast<UInt16>(type),
                         .id = stageId,
                         .fightUnit = army.fightUnits(),
                         .generalUnitList = army.generalUnits(),
                         .shipIndex = static_cast<Int16>(army.shipIndex)};
    if (!requestOnce<FightResV2>(order, ONE_AT_A_TIME)) return;
    _state.fighting = true;
    _state.scripted = false;
    loadImage(battlefield(stageId), {});  // while the answer is on its way
}

void FightManager::reqScriptedFight(Int64 stageId, const Formation& army) {
    reqFight(stageId, army);
    _state.scripted = true;
}

String FightManager::battlefield(Int64 stageId) {
    const auto* stage = row<ZhanYiCfg>(stageId);
    const auto* scene = stage ? row<ChangJingCfg>(stage->battlefield()) : nullptr;
    if (!scene) scene = row<ChangJingCfg>(ZhanYiCfg{}.battlefield());
    return scene ? scene->path : "";
}

Callback FightManager::beginHold() {
    ++_state.holds;
    return bind([this] {
        if (--_state.holds == 0) dispatchEvent(EventName::GAIN_HOLD_ENDED);
    });
}

MANAGER(FightManager)

}  // namespace ovri
