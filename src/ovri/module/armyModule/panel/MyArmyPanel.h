#pragma once

#include "ovri/manager/ArmoryManager.h"
#include "ovri/module/armyModule/view/ListCell.h"

namespace ovri {

class MyArmyCell;

/// A row of the garage: four unit types above a line.
class MyArmyPanel : public ListCell<ArmoryManager::SeriesRow> {
public:
    MyArmyPanel(int index, bool isReload);

    void show(const ArmoryManager::SeriesRow& group) { updateData(group); }

private:
    void initUI() override;
    void toUpdate(const ArmoryManager::SeriesRow& group) override;

    std::array<Ref<MyArmyCell>, 4> _cells;
};

}  // namespace ovri
