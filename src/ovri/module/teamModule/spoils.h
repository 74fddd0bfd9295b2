#pragma once

#include "engine/types.h"

namespace ovri {

/// How many of an item the legion can still allot.
Int64 spoilsLeft(Int32 itemId);

}  // namespace ovri
