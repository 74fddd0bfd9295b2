#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "SelectBuildMod" is opened with.
struct SelectBuildData {
    std::vector<Int32> types;  // that may be built on the lot
    Int32 id = 0;              // its slot
    FIELDS(types, id)
};

}  // namespace ovri
