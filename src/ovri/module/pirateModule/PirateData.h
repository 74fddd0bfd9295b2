#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "PirateMod", the state of the fight for a stronghold, is opened with.
struct PirateData {
    Int32 pos = 100136;
    FIELDS(pos)
};

/// What "PirateKillMod", the question before a march on pirates, is opened with.
struct PirateKillData {
    Int32 attackType = 1;  // the side from which the troop comes
    Int32 type = 0;        // of the map object
    Int32 pos = 0;
    String name;
    FIELDS(attackType, type, pos, name)
};

}  // namespace ovri
