#pragma once

#include "engine/types.h"

namespace ovri {

/// Something that an account has done. The feature that served it reports it; tasks and activities count it.
struct Deed {
    enum class Kind : UInt8 {
        Upgrade,       // a building's type; the level reached
        Produce,       // a unit; how many
        Refit,         // the new unit; how many
        Research,      // a technology; the level reached
        Manufacture,   // an item; how many
        Buy,           // an item; how many
        Use,           // an item; how many
        Recharge,      // no id; the gold bought
        SpendGold,     // no id; how much
        LevelUp,       // no id; the role level reached
        Battle,        // a stage of the campaign that was won
        Capture,       // the level of a mine that was taken
        ReachMap,      // no id: the account has come to the world map
        MilitaryTask,  // the task whose reward was collected
        Gather,        // a resource; how much a troop has brought home from a mine
    };

    Kind kind;
    Int64 id = 0;
    Int64 amount = 1;
};

}  // namespace ovri
