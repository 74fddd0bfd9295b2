#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "NoGoldMod" is opened with for a player whose VIP level is too low, where the level that he needs is known.
struct VipNeedData {
    int level = 0;
    FIELDS(level)
};

}  // namespace ovri
