#pragma once

#include "ovri/manager/BaseManager.h"

namespace ovri {

struct CommanderState {};

/// What makes the commander stronger.
class CommanderManager : public Manager<CommanderState> {
public:
    struct Prosperity {
        int level = 0;
        int daibing = 0;  // troops added to an army
    };

    /// The level that this much prosperity reaches, but no higher than the player has activated.
    Prosperity getProsperityLevel(Int64 prosperity) const;
};

}  // namespace ovri
