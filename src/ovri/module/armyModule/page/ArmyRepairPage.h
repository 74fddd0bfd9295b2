#pragma once

#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/armyModule/cell/ArmyRepairCell.h"
#include "ovri/module/common/TabWindow.h"
#include "widgets/ListOf.h"

namespace ovri {

/// The army window's list of injured units. Opened from the result of a fight, it closes the window with the last
/// repair.
class ArmyRepairPage : public TabPage {
public:
    ArmyRepairPage(Borrowed<Node> window, const ArmyData& opening);

    void refresh() override;

private:
    void registerAll() override;

    bool _fromFight;
    Ref<RepairKeys> _all;
    Ref<ListOf<ArmyRepairCell, WeaponInfo>> _list;
};

}  // namespace ovri
