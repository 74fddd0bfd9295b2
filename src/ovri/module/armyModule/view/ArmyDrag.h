#pragma once

#include "ovri/module/armyModule/view/UIDrag.h"
#include "widgets/Handler.h"

namespace ovri {

class ArmyCell;
class ArmyWeaponCell;

/// The layer over a formation page on which units and generals are carried to a slot. It only shows the drag and tells
/// of the drop; the page changes the formation.
class ArmyDrag : public UIDrag {
public:
    struct Options {
        std::span<const Ref<ArmyCell>> slots;
        double reserveTop = 0;  // on the screen
        PLACE
        std::function<void(int from, int to)> unitsMoved, generalMoved;
        std::function<void(UInt32 weaponId, int to)> reserveDropped;
    };

    explicit ArmyDrag(const Options& options);

    void addReserve(const Ref<ArmyWeaponCell>& cell);

private:
    enum Group { RESERVE = 1001, SLOT };

    void addSlot(const Ref<ArmyCell>& cell);
    bool startsAt(UIDragItem& item, Point at);
    bool liftFromReserve(const ArmyWeaponCell& cell, Point at) const;
    bool liftFromSlot(ArmyCell& cell, Point at) const;
    ArmyCell* slotAt(Point at) const;
    void hover(const ArmyCell* target);
    void dropAt(UIDragItem& item, Point at);
    void finish();

    Options _options;
    std::vector<std::pair<Ref<Node>, Ref<ArmyCell>>> _slots;  // each with the box by which it is gripped
    Point _start;
    bool _carrying = false, _carriesGeneral = false;
};

}  // namespace ovri
