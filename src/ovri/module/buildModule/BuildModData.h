#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "BuildMod", the upgrade window of a building, is opened with.
struct BuildModData {
    Int32 buildId = 0;
    FIELDS(buildId)
};

}  // namespace ovri
