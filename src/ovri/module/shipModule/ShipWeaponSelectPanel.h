#pragma once

#include "ovri/data/IdAmount.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/ShipSkillItem.h"

namespace ovri {

/// The box in which the player chooses a piece of equipment from his bag. It remembers the choice while it is hidden.
class ShipWeaponSelectPanel {
public:
    /// Over the carrier window, with what the bag holds now.
    void showPage();

private:
    void putOffers(Column& column, const IdAmounts& spare);
    void selectItem(Int64 itemId);
    void hidePage();

    Int64 _chosen = 0;
    Ref<Popup> _box;
    Ref<GridOf<ShipSkillItem, IdAmount>> _grid;
    Ref<Text> _description;
};

}  // namespace ovri
