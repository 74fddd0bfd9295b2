#pragma once

#include <map>
#include <optional>
#include <vector>

#include "engine/types.h"

// What the tooltips of the alert service are asked to show.

namespace ovri {

struct ItemTips {
    Int64 itemId = 0;
    Int64 amount = 0;     // 0 is not mentioned
    bool isChip = false;  // the amount then tells whether the piece is activated
};

struct EquipTips {
    Int64 itemId = 0;
    Int64 amount = 1;
    int diy = 0;
    int lv = 1;
};

struct ShipTips {
    Int64 shipId = 0;
    int shipLv = 0;
    std::vector<UInt32> weaponList;  // its equipment, slot by slot
};

/// The rich text of each attribute of a unit, and "1" or "0" under "kezhi" (counter) and "active" (aura).
using WeaponTexts = std::map<String, String, std::less<>>;

struct WeaponTips {
    Int64 weaponId = 0;
    std::optional<WeaponTexts> proData;  // as another player has shared them
    std::optional<Int64> weaponNum;      // as many as the player owns unless given
    bool isShowBtn = true;               // false for the units of others, which have none of the player's bonuses
};

struct WeaponAttTips {
    String proId;                                  // the attribute's key
    String proStr;                                 // its text on the card
    std::map<String, double, std::less<>> attObj;  // what each source adds
};

}  // namespace ovri
