#pragma once

#include <span>

#include "ovri/data/Bonuses.h"
#include "ovri/net/Proto/PlayerData.h"

namespace ovri {

struct WuQiCfg;

/// An attribute of units, and the attribute of the role that adds to it. That one has a rate under its name and "Rate",
/// and further points under its name and "JF", where the role has them.
struct RaisedAttribute {
    std::string_view key;
    std::string_view ofRole;
    bool byCategory = false;  // whether the role has one for each category of units

    String nameFor(int category) const;
};

std::span<const RaisedAttribute> raisedAttributes();

/// What the role and a carrier add to an attribute of a unit, such as "hp". The server has put all sources but the
/// carrier, which is chosen anew for each march, into the role's attributes.
double unitBonus(const PlayerData& role, const WuQiCfg& unit, std::string_view key, const Bonuses& carrier);

}  // namespace ovri
