#pragma once

#include "ovri/event/EventName.h"
#include "ovri/net/Proto/ArmyRecords.h"

namespace ovri {

/// The fight that the tutorial is to send, with the units that the player has lined up.
struct GuideFight {
    /// GUIDE_FIGHT, for those who need its data.
    static constexpr Event<GuideFight> EVENT{EventName::GUIDE_FIGHT.name};

    Int32 pos = 0;
    Int64 battleId = 0, chapterId = 0;
    std::vector<WeaponUnit> data;
    FIELDS(pos, battleId, chapterId, data)
};

}  // namespace ovri
