#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "BatchBuyItemsMod" is opened with.
struct BatchBuyData {
    Int64 id = 0;  // of a good
    FIELDS(id)
};

}  // namespace ovri
