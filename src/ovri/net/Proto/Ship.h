#pragma once

// Aircraft carriers.

#include "ovri/net/Message.h"

namespace ovri {

/// An aircraft carrier.
struct ShipData {
    UInt16 index = 0;                // carrier slot
    UInt32 id = 0;                   // carrier id
    UInt16 level = 0;                // carrier level
    UInt16 status = 0;               // 0 free, 1 in use (another carrier is chosen for a new march)
    std::vector<UInt32> weaponList;  // the skill equipment ids on the carrier, by mount position
    FIELDS(index, id, level, status, weaponList)
};

/// Asks for the player's carriers.
struct ShipInfoReq {
    MESSAGE(12100)
};

struct ShipInfoRsp {
    std::vector<ShipData> infoList;
    MESSAGE(12101, infoList)
};

/// Raises the level of a carrier.
struct ShipUpgradeReq {
    UInt16 index = 0;  // carrier slot, from 1
    MESSAGE(12102, index)
};

struct ShipUpgradeRsp {
    UInt16 index = 0;
    UInt16 level = 0;
    MESSAGE(12103, index, level)
};

/// A carrier has gone out or come back.
struct ShipInfoNotify {
    UInt16 index = 0;
    UInt16 status = 0;  // 0 free, 1 busy
    MESSAGE(12105, index, status)
};

/// Buys a carrier for a slot.
struct ShipBuyReq {
    UInt16 index = 0;
    UInt32 id = 0;       // row of HangMuCfg
    UInt16 buyType = 0;  // 0 into an empty slot, 1 in exchange
    MESSAGE(12110, index, id, buyType)
};

struct ShipBuyRsp {
    UInt16 buyType = 0;
    ShipData info;
    MESSAGE(12111, buyType, info)
};

/// Mounts equipment on a carrier.
struct ShipAddWeaponReq {
    UInt16 index = 0;
    UInt32 weaponId = 0;  // row of HangMuSkillCfg
    MESSAGE(12112, index, weaponId)
};

struct ShipAddWeaponRsp {
    UInt16 index = 0;
    UInt16 weaponIndex = 0;  // the position on the carrier, from 1
    UInt32 id = 0;           // the equipment now there
    MESSAGE(12113, index, weaponIndex, id)
};

}  // namespace ovri
