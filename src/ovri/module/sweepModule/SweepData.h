#pragma once

#include "ovri/net/Proto/ArmyRecords.h"

namespace ovri {

/// What "SweepMod" is opened with.
struct SweepData {
    Int64 id = 0;                // the stage
    bool isJinbiReapir = false;  // losses are repaired with gold, not with crystal
    std::vector<WeaponUnit> unitList;
    std::vector<UInt32> generalUnitList;  // the general of each slot, 0 for none
    Int32 shipIndex = 0;
    FIELDS(id, isJinbiReapir, unitList, generalUnitList, shipIndex)
};

/// The units that a sweep hands back to the army window; the data of ARMY_UPDATE_GOUT_CELL_UI.
struct SweptUnits {
    std::vector<WeaponUnit> unitList;
    FIELDS(unitList)
};

}  // namespace ovri
