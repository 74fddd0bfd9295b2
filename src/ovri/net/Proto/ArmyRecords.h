#pragma once

// Records of units and armies that several families carry.

#include "engine/fields.h"

namespace ovri {

/// A stack of units in a fight.
struct FightUnit {
    UInt16 location = 0;  // slot 1 to 12
    UInt32 id = 0;        // weapon id
    Int64 hp = 0;         // hit points of the stack
    UInt32 amount = 0;    // number of units in the stack
    FIELDS(location, id, hp, amount)
};

/// Units lost or captured.
struct FightLoseUnit {
    UInt32 id = 0;   // weapon id
    UInt32 num = 0;  // number of units lost (or, in the prisoner lists of a report, captured)
    FIELDS(id, num)
};

/// Items won.
struct ItemReward {
    Int32 id = 0;       // item id
    Int32 amount = 0;   // count
    UInt16 status = 0;  // not read
    FIELDS(id, amount, status)
};

/// How many units of one type there are.
struct WeaponInfo {
    UInt32 id = 0;      // weapon id
    UInt32 amount = 0;  // units owned (in the injured lists: units injured)
    FIELDS(id, amount)
};

/// A stack of units in an army.
struct WeaponUnit {
    Int16 index = 0;    // slot 1 to 6 of an army
    UInt32 id = 0;      // weapon id
    UInt32 amount = 0;  // number of units
    FIELDS(index, id, amount)
};

/// A general in an army. The client sends only slot and id.
struct GeneralUnit {
    UInt16 location = 0;  // slot of the general in a formation, 1 to 6
    UInt32 id = 0;        // general id (JunguanCfg row)
    UInt16 qual = 0;      // quality of the general
    UInt16 lv = 0;        // level of the general
    FIELDS(location, id, qual, lv)
};

/// A saved army.
struct WeaponFormation {
    UInt16 id = 0;                             // number of the saved formation plan
    std::vector<WeaponUnit> unitList;          // the unit stacks
    std::vector<GeneralUnit> generalUnitList;  // the generals by slot
    UInt32 shipIndex = 0;                      // slot index of the carrier that goes with it
    FIELDS(id, unitList, generalUnitList, shipIndex)
};

}  // namespace ovri
