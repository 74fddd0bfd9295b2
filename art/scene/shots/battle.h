// What the pictures of a battle have in common.
#pragma once

#include "render/view.h"

namespace ovri::art {

/// Between the sun of the landscapes and that of the soldiers, whose frames also serve at home.
inline const Light BATTLE_LIGHT{.sun = unit({-.22f, -.8f, .95f})};

}  // namespace ovri::art
