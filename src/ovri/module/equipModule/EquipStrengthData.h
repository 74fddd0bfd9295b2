#pragma once

#include "ovri/net/Proto/Bag.h"

namespace ovri {

/// What "EquipStrengthMod" is opened with.
struct EquipStrengthData {
    enum Tab { LAST, STRENGTHEN, MODIFY, ADVANCE };

    int index = LAST;
    ItemData itemData;
    FIELDS(index, itemData)
};

}  // namespace ovri
