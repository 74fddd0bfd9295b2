#include "ovri/manager/FightManager.h"

#include "ovri/event/EventName.h"

namespace ovri {

Callback FightManager::beginHold() {
    ++_state.holds;
    return bind([this] {
        if (--_state.holds == 0) dispatchEvent(EventName::GAIN_HOLD_ENDED);
    });
}

MANAGER(FightManager)

}  // namespace ovri
