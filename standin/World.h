#pragma once

#include <map>

#include "ovri/net/Proto/Bag.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/Proto/Ship.h"
#include "ovri/net/Proto/Weapon.h"

namespace ovri {

/// All that the stand-in game server knows of one account.
struct World {
    /// A player some weeks into the game and past the tutorial.
    static World ofVeteran(Int64 roleId, const String& name);
    /// A role that has just been made, at the start of the tutorial.
    static World ofRecruit(Int64 roleId);

    Int64 roleId = 0;
    bool newCreate = false;  // until the first login
    Int32 guideId = -1;
    PlayerData role;
    std::vector<BuildData> buildings;
    std::vector<WeaponInfo> units;
    std::vector<ItemData> items;
    std::vector<ItemData> parts;
    std::vector<ShipData> carriers;
    std::vector<UInt32> refugees;
    std::map<Int32, UInt16> options;
};

/// Power and load of every type of unit.
std::vector<WeaponBaseInfo> unitStrengths();

}  // namespace ovri
