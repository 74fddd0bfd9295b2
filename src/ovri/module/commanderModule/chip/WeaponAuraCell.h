#pragma once

#include "ovri/data/UnitTables.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

/// The row of an aura: how many of its units the player has collected, and the button that activates it.
class WeaponAuraCell : public ListRow, public ListContent {
public:
    WeaponAuraCell();

    void show(const GuangHuanCfg& aura);
    void updateCell() override;

private:
    GuangHuanCfg _aura;
    Ref<Text> _collected = putUnder<Text>(), _mark;
};

}  // namespace ovri
