#pragma once

#include "engine/fields.h"

namespace ovri {

/// For "GameTianFuLearnMod".
struct GameTianFuData {
    Int64 id = 0;              // the skill
    Int64 tianFuId = 0;        // one of its talents
    bool isNotTianFu = false;  // tells of the skill itself
    FIELDS(id, tianFuId, isNotTianFu)
};

}  // namespace ovri
