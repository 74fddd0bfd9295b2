#pragma once

// Units ("weapons"), their repair, formations and the base defence.

#include "ovri/net/Message.h"
#include "ovri/net/Proto/ArmyRecords.h"

namespace ovri {

/// Power and load of one unit.
struct WeaponBaseInfo {
    UInt32 id = 0;       // unit type (weapon) id, a row of WuQiCfg
    Int64 power = 0;     // power of one unit of the type
    UInt32 payload = 0;  // load of one unit of the type
    FIELDS(id, power, payload)
};

/// Asks for the owned and injured units.
struct WeaponInfoReq {
    MESSAGE(11000)
};

struct WeaponInfoRsp {
    std::vector<WeaponInfo> weaponList;   // owned amount per unit type
    std::vector<WeaponInfo> injuredList;  // injured amount per unit type
    MESSAGE(11001, weaponList, injuredList)
};

/// Asks for the saved formation presets.
struct WeaponFormationReq {
    MESSAGE(11002)
};

struct WeaponFormationRsp {
    std::vector<WeaponFormation> formationList;  // the saved presets
    MESSAGE(11003, formationList)
};

/// Asks for the base defence formation.
struct WeaponDefInfoReq {
    MESSAGE(11004)
};

struct WeaponDefInfoRsp {
    std::vector<WeaponUnit> unitList;  // the defence's unit stacks
    UInt32 commanderId = 0;
    std::vector<GeneralUnit> generalUnitList;  // the defence's generals
    Int32 shipIndex = 0;                       // carrier index
    MESSAGE(11005, unitList, commanderId, generalUnitList, shipIndex)
};

/// Numbers of owned units have changed.
struct WeaponInfoNotify {
    std::vector<WeaponInfo> weaponList;  // unit types whose owned amount changed
    MESSAGE(11006, weaponList)
};

/// Numbers of injured units have changed.
struct WeaponInjuredNotify {
    std::vector<WeaponInfo> injuredList;  // injured amount per unit type that changed
    MESSAGE(11007, injuredList)
};

/// Repairs injured units.
struct FixInjuredReq {
    UInt32 id = 0;    // the unit type to repair, 0 for all injured units
    UInt16 type = 0;  // how the repair is paid; the client always sends 2
    MESSAGE(11008, id, type)
};

struct FixInjuredRsp {
    UInt32 id = 0;  // the repaired unit type, 0 for all
    MESSAGE(11009, id)
};

/// Saves a formation preset.
struct FormatWeaponReq {
    WeaponFormation formation;
    MESSAGE(11010, formation)
};

struct FormatWeaponRsp {
    WeaponFormation formation;  // the saved preset
    MESSAGE(11011, formation)
};

/// Sets the base defence formation.
struct SetDefWeaponReq {
    std::vector<WeaponUnit> unitList;          // the defence's unit stacks
    UInt32 commanderId = 0;                    // commander id; the client leaves it 0
    std::vector<GeneralUnit> generalUnitList;  // the generals
    Int32 shipIndex = 0;                       // carrier index
    MESSAGE(11012, unitList, commanderId, generalUnitList, shipIndex)
};

/// The carrier is missing here: it stays the one that was sent.
struct SetDefWeaponRsp {
    std::vector<WeaponUnit> unitList;  // the defence's unit stacks
    UInt32 commanderId = 0;
    std::vector<GeneralUnit> generalUnitList;  // the generals
    MESSAGE(11013, unitList, commanderId, generalUnitList)
};

/// The base defence has changed.
struct DefWeaponNotify {
    UInt32 commanderId = 0;
    std::vector<WeaponUnit> unitList;          // the defence's unit stacks
    std::vector<GeneralUnit> generalUnitList;  // the generals
    Int32 shipIndex = 0;                       // carrier index
    MESSAGE(11017, commanderId, unitList, generalUnitList, shipIndex)
};

/// Repairs all units injured in a sweep fight.
struct SweepFixInjuredReq {
    Int16 isUseGoldRepair = 0;  // 1 pays the repair with gold, 0 with crystal ore
    MESSAGE(11027, isUseGoldRepair)
};

struct SweepFixInjuredRsp {
    Int32 result = 0;         // 1 repaired, 2 not enough gold, 3 not enough crystal ore
    Int32 costJinBi = 0;      // gold paid
    Int32 costJingKuang = 0;  // crystal ore paid
    MESSAGE(11028, result, costJinBi, costJingKuang)
};

/// Asks for the power and load of each unit type.
struct WeaponPowerListReq {
    MESSAGE(11039)
};

struct WeaponPowerListRsp {
    std::vector<WeaponBaseInfo> weaponPowerList;  // power and load per unit type
    MESSAGE(11040, weaponPowerList)
};

}  // namespace ovri
