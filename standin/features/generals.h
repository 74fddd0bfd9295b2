#pragma once

#include "ovri/net/Proto/General.h"
#include "standin/World.h"

namespace ovri {

/// The generals whom an account has recruited.
struct GeneralRoster {
    explicit GeneralRoster(World& world);

    std::vector<GeneralInfo> generals;
};

/// Refuses for one who is not recruited.
GeneralInfo& generalOf(World& world, Int64 id);

}  // namespace ovri
