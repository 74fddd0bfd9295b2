#pragma once

#include "engine/fields.h"

namespace ovri {

/// What a building's own screen is opened with. The ring menu sends these fields as JSON, so a screen may as well read
/// them into a struct of its own.
struct BuildingData {
    Int32 id = 0;  // the slot
    int index = 1;
    FIELDS(id, index)
};

}  // namespace ovri
