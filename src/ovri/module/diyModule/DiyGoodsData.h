#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "DiyGoodsMod" is opened with.
struct DiyGoodsData {
    Int64 Id = 0;  // the item of a recipe
    FIELDS(Id)
};

}  // namespace ovri
