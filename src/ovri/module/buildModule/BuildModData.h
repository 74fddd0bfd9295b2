#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "BuildMod", the upgrade window of a building, is opened with.
struct BuildModData {
    Int32 buildId = 0;
    Int32 index = 0;  // the slot, where a table's link opens the window
    Int32 id = 0;     // the slot, where a task's way leads to a building
    FIELDS(buildId, index, id)

    Int32 slot() const { return buildId ? buildId : id ? id : index; }
};

}  // namespace ovri
