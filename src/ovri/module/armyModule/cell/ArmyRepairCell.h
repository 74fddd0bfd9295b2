#pragma once

#include "ovri/module/common/layout/ListRow.h"
#include "ovri/net/Proto/Weapon.h"

namespace ovri {

class RepairKeys;

/// The injured units of one type, and the keys that repair them.
class ArmyRepairCell : public ListRow {
public:
    ArmyRepairCell();

    void show(const WeaponInfo& injured);

private:
    UInt32 _unitId = 0;
    Ref<ItemCell> _unit;
    Ref<Text> _name;
    Ref<RepairKeys> _keys;
};

}  // namespace ovri
