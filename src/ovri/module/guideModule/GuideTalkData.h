#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "GuideTalkMod" is opened with.
struct GuideTalkData {
    Int64 id = 0;  // the operation whose line is said
    FIELDS(id)
    Callback callBack;  // the player has heard enough; without one, only the tutorial ends the line
};

}  // namespace ovri
