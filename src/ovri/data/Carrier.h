#pragma once

#include <map>
#include <span>

#include "ovri/data/Bonuses.h"
#include "ovri/data/ShipTables.h"

namespace ovri {

/// A carrier at a level, with those pieces of its equipment that take effect.
class Carrier {
public:
    Carrier(const HangMuCfg& type, int level, std::span<const UInt32> equipment);

    // In 1/10000, but for points and the fleet's attack

    double own(std::string_view key) const;
    double fleet(std::string_view key) const;
    /// By one kind: no two raise the same.
    double equipped(Effect effect) const;
    double fleetFactor() const;

    /// What it adds to the units that sail with it.
    Bonuses bonuses() const;

private:
    const HangMuCfg& _type;
    int _level;
    std::map<Int32, const HangMuSkillCfg*> _bestOfKind;
};

}  // namespace ovri
