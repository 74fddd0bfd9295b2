#pragma once

#include "engine/types.h"

// Finishing the upgrade of a building early. Every button for it offers the same.

namespace ovri {

struct SpeedUpOffer {
    enum class Kind { Free, Help, Gold };

    Kind kind = Kind::Gold;
    Int64 gold = 0;  // for each started minute beyond the free ones
};

/// With less than this many seconds left, the upgrade of the slot is finished for free.
int freeFinishSeconds(Int64 slot);

/// Free if it can be, else the legion's help if that has not been asked for, else gold.
SpeedUpOffer speedUpOffer(Int64 slot);

/// Carries out the present offer; before gold is spent, an alert of that type asks. Does nothing once the time is up.
void speedUp(Int64 slot, const String& alertType);

}  // namespace ovri
