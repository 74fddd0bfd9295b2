#pragma once

#include "ovri/module/LoadData.h"

namespace ovri {

/// What "ProsperityDetailMod" is opened with.
struct ProsperityData {
    int index = 0;  // the level
    FIELDS(index)
};

}  // namespace ovri
