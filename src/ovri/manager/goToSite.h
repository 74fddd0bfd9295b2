#pragma once

#include "engine/types.h"

namespace ovri {

/// Leads the player home to that building or lot; whatever windows are open make way. An unknown slot has no place.
void goToSite(Int64 slot);

}  // namespace ovri
