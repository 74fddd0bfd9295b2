#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "BuildMod", the upgrade window of a building, is opened with.
struct BuildModData {
    Int32 buildId = 0;
    Int32 index = 0;  // the slot, where a table's link opens the window
    FIELDS(buildId, index)
};

}  // namespace ovri
