#pragma once

#include "ovri/data/Bonuses.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

struct EquipState {
    Int64 betterNum = 0;
    int maxCapacity = 0;
};

/// What weapon parts are worth. The parts themselves lie in the equipment bag.
class EquipManager : public Manager<EquipState> {
public:
    /// Of the equipment bag.
    int getMaxCapacity() const { return _state.maxCapacity; }
    void setMaxCapacity(int places) { _state.maxCapacity = places; }

    double getPower(Int64 itemId, int level, int diy) const;
    /// "生命 +0.25%  " for each attribute that the part has.
    String getEquipPropertyStr(Int64 itemId, int diy, int level) const;
    /// Of all the parts that a category of units wears.
    Bonuses getAddProperty(int category) const;

    /// Counts the slots whose best part lies in store, and announces that.
    void checkBetterEquip();
    Int64 getBetterNum() const { return _state.betterNum; }
};

}  // namespace ovri
