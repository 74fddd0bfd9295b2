#pragma once

#include "engine/fields.h"

namespace ovri {

/// Which ranking the window "DailyDrawRankMod" shows.
struct DailyDrawRankData {
    UInt32 actId = 0;
    UInt16 index = 0;  // of an activity with several rankings
    FIELDS(actId, index)
};

}  // namespace ovri
