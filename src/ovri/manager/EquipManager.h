#pragma once

#include "ovri/data/Bonuses.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

/// What weapon parts are worth. The parts themselves lie in the equipment bag.
class EquipManager : public BaseManager {
public:
    double getPower(Int64 itemId, int level, int diy) const;
    /// "生命 +0.25%  " for each attribute that the part has.
    String getEquipPropertyStr(Int64 itemId, int diy, int level) const;
    /// Of all the parts that a category of units wears.
    Bonuses getAddProperty(int category) const;
};

}  // namespace ovri
