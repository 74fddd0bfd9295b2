#include "ovri/module/armyModule/cell/ArmyDragCell.h"

#include "ovri/module/common/view/ArmyCellUtil.h"

namespace ovri {

ArmyDragCell::ArmyDragCell(int location, Int64 weaponId, bool inScrollList) : _inScrollList(inScrollList) {
    setSize({141, 122});
    setAnchor(CENTER);
    ArmyCellUtil::createArmyCellEntity(put<Node>(*this, {.x = width() / 2, .y = height() / 2}), location, weaponId);
}

}  // namespace ovri
