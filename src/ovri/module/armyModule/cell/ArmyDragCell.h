#pragma once

#include "ovri/module/armyModule/view/UIDragItem.h"

namespace ovri {

/// The unit under the player's finger. Its anchor is the centre.
class ArmyDragCell : public Node, public DragObject {
public:
    ArmyDragCell(int location, Int64 weaponId, bool inScrollList);

    bool isInScrollView() const override { return _inScrollList; }

private:
    bool _inScrollList;
};

}  // namespace ovri
