#pragma once

#include "engine/tables.h"
#include "ovri/data/IdAmount.h"

namespace ovri {

/// The guides that one kind of event sets off. List only guides that the tutorial can play: one that has been set off
/// holds the player's base still until it ends.
struct YinDaogongnengCfg {
    Int32 id = 0;        // a GuideTrigger
    IdAmounts gongneng;  // the building or the stage, and its guide
    TABLE("YinDaogongnengCfg", id, gongneng)
};

}  // namespace ovri
