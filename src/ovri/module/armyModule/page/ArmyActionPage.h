#pragma once

#include "ovri/module/armyModule/cell/ArmyActionCell.h"
#include "ovri/module/common/TabWindow.h"
#include "widgets/ListOf.h"

namespace ovri {

/// The army window's list of the troops that are away on the world map.
class ArmyActionPage : public TabPage {
public:
    explicit ArmyActionPage(Borrowed<Node> window);

    void refresh() override;

private:
    void registerAll() override;

    Ref<ListOf<ArmyActionCell, TaskTroopInfo>> _list;
};

}  // namespace ovri
