#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "ShipEffectMod" is opened with; the record of a troop will do as well.
struct ShipEffectData {
    UInt32 targetPos = 0;  // where the fleet sails
    bool isBack = false;   // a ship arrives instead
    FIELDS(targetPos, isBack)
};

}  // namespace ovri
