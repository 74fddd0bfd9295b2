#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "ArmoryMod" and "RepackMod" are opened with; a BuildingData or a TabData does as well. 0 leaves the choice to
/// the window.
struct FactoryData {
    Int32 id = 0;   // the slot
    int index = 0;  // the category
    int page = 0;   // the position of the first unit shown
    bool queue = false;
    FIELDS(id, index, page, queue)
};

/// What the dialogs of a factory are opened with. Those of the queues need no unit.
struct FactoryOrderData {
    Int32 buildId = 0;
    Int64 weaponId = 0;
    FIELDS(buildId, weaponId)
};

}  // namespace ovri
