#pragma once

#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/Bag.h"

namespace ovri {

/// Puts what there is to know of a part or a stack of fragments at the top of a box.
void putEquipCard(Column& column, const ItemData& stack);

}  // namespace ovri
