#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "ShipFightMod" is opened with. The choice comes back as ARMY_SELECT_SHIP.of(pageType).
struct ShipFightData {
    int shipIndex = 0;  // the berth of the army's carrier so far
    int pageType = 0;
    int atkType = 1;  // a ShipAttackType
    FIELDS(shipIndex, pageType, atkType)
};

}  // namespace ovri
