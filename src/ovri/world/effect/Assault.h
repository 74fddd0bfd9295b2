#pragma once

#include "engine/types.h"

namespace ovri {

/// Who attacks which tile of the map from where, and how his battle begins.
struct Assault {
    int startPos = 0;
    int pos = 0;
    Int64 playerId = 0;
    Int64 teamId = 0;
    bool needRun = false;       // the small ships sail in
    bool notAutoStart = false;  // the ships wait for the one that a fleet hands over, and no aircraft come
    double delayTime = 0;       // before the first aircraft
};

}  // namespace ovri
