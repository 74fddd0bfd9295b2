#pragma once

#include <map>
#include <string_view>

#include "engine/types.h"

namespace ovri {

/// What one source adds to units, by the key of the attribute ("gongji", "hp" ...). In percent, except for pierce and
/// protection, which are points.
using Bonuses = std::map<String, double, std::less<>>;

/// What skills and equipment raise, as rows of the attribute table.
enum class Effect : Int64 {
    Load = 59,
    Hit = 61,
    Dodge = 63,
    Crit = 65,
    CritResistance = 67,
    Pierce = 71,
    Protection = 72,
    Burst = 73,
    Toughness = 74,
    HitPoints = 135,
    Attack = 136,
    FleetRating = 150,
    FleetHit = 151,
    FleetCrit = 152,
    FleetAttack = 170,
};

/// 0 for an attribute that is not among them.
double bonusOf(const Bonuses& bonuses, std::string_view key);

/// The key of the unit attribute that a table's effect raises, by the effect's row in the attribute table. Empty for
/// effects of other kinds.
std::string_view attributeKeyOf(Int64 effectId);

bool countsInPoints(std::string_view key);

}  // namespace ovri
