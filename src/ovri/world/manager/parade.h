#pragma once

#include "engine/types.h"
#include "ovri/net/Proto/Production.h"

namespace ovri {

/// Some of a finished batch, shown as one figure that leaves its factory for the parade ground.
struct ParadeGroup {
    Int64 buildId = 0;
    Int64 id = 0;  // of the weapon
    Int64 count = 0;
};

/// At most ten groups, whose counts add up to the batch.
std::vector<ParadeGroup> paradeGroupsOf(const ProduceUnit& batch);

struct MarchOptions {
    bool closesGate = false;
    Callback followed;  // if given, the camera goes along, and this hears that the group has gone
};

/// False where there is no such factory on show, or no route for the weapon.
bool marchOut(const ParadeGroup& group, const MarchOptions& options);

}  // namespace ovri
