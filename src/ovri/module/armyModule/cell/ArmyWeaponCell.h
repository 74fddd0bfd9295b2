#pragma once

#include "engine/node.h"
#include "ovri/manager/TroopManager.h"
#include "widgets/Handler.h"

namespace ovri {

class ArmyDragCell;
class CountPlate;

/// The units of one type that stand in no slot, named "reserve" and the type's id. Its anchor is the centre.
class ArmyWeaponCell : public Node {
public:
    static constexpr Size SIZE{85, 115};

    struct Options {
        ArmyPage page = ArmyPage::Attack;
        UInt32 weaponId = 0;
        PLACE
    };

    explicit ArmyWeaponCell(const Options& options);

    /// Draws the count, and whether the type is the selected one.
    void onUpdate();
    void updateAmount();
    void setSelectWeaponCallback(Handler<UInt32> selected) { _selected = std::move(selected); }
    Ref<ArmyDragCell> createImage(bool inScrollList = true) const;

    UInt32 getWeaponId() const { return _weaponId; }
    Int64 getAmount() const { return _amount; }

private:
    TroopManager& troop() const { return the<TroopMgrList>().of(_page); }

    ArmyPage _page;
    UInt32 _weaponId;
    Int64 _amount = 0;
    Handler<UInt32> _selected;
    Ref<Node> _mark;
    Ref<CountPlate> _count;
};

}  // namespace ovri
