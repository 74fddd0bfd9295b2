#pragma once

#include "engine/fields.h"

namespace ovri {

/// What "BattleMod", the stage map, opens with. Without a chapter it shows the first.
struct BattleData {
    Int64 chapterId = 0;
    bool isFromGuild = false;  // from the main screen's icon: closing leads back there, not to the chapter window
    FIELDS(chapterId, isFromGuild)
};

}  // namespace ovri
