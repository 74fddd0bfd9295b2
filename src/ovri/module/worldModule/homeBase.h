#pragma once

#include "engine/owner.h"

namespace ovri {

/// Has `world` listen to all that changes the objects of the home base. The managers have heard it before; on a map,
/// where those objects do not exist, nothing happens.
void keepHomeBaseCurrent(Owner& world);

/// Writes the name of the first in merit on the merit hall.
void updateRankFirstInfo();

}  // namespace ovri
