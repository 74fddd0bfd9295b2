/*
 * Declares a list row that shows a carrier and lets the player pick it for an army.
 */
#pragma once

#include "ovri/manager/ShipManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/shipModule/ShipPicture.h"
#include "ovri/module/shipModule/ShipSlots.h"

namespace ovri {

/// One carrier that an army could take along.
class ShipFightCell : public ListRow {
public:
    static constexpr double HEIGHT = 176;

    ShipFightCell(double width, int pageType, ShipAttackType atkType);

    // chosenIndex is a berth and is compared with ship.index.
    void updateData(const ShipData& ship, int chosenIndex);

private:
    void choose() const;

    // Selects the ARMY_SELECT_SHIP event that carries the choice back.
    int _pageType;
    ShipAttackType _atkType;
    ShipData _ship;
    Ref<ShipPicture> _picture;
    Ref<ShipSlots> _slots;
    Ref<Text> _name, _figures, _mark;
    Ref<ButtonRow> _button;
};

}  // namespace ovri
