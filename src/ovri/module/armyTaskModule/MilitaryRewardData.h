#pragma once

#include "engine/fields.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// What "MilitaryRewardMod" is opened with.
struct MilitaryRewardData {
    IdAmounts data;
    Int64 index = 0;  // the merit that the box takes
    FIELDS(data, index)
};

}  // namespace ovri
