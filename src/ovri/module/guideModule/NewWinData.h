#pragma once

#include "ovri/net/Proto/Fight.h"

namespace ovri {

/// What "NewWinMod" is opened with.
struct NewWinData {
    Int32 pos = 0;  // of the enemy's base on the novice map
    FightResV2 fightMsg;
    FIELDS(pos, fightMsg)
};

}  // namespace ovri
