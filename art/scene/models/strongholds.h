#pragma once

#include "kit/kit.h"

namespace ovri::art {

// The three kinds of stage. A depot of look 1 has been taken.
void outpost(Kit& kit);
void fortress(Kit& kit);
void depot(Kit& kit);

/// Looks of a hamlet; any other has tiles.
constexpr int FLAT_ROOFS = 1, SNOWY_ROOFS = 2;
void hamlet(Kit& kit);
void snowyMountain(Kit& kit);
void mesa(Kit& kit);

}  // namespace ovri::art
