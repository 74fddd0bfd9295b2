#pragma once

#include "engine/types.h"

namespace ovri {

/// Shows over the research window what a technology does, and what its next level costs.
void showTechTip(Int64 skillId);

}  // namespace ovri
