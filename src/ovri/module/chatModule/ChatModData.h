#pragma once

#include "engine/fields.h"

namespace ovri {

/// Opens the chat window on a channel, with a partner chosen.
struct ChatModData {
    int tabId = 0;
    Int64 playerId = 0;
    String playerName;
    FIELDS(tabId, playerId, playerName)
};

}  // namespace ovri
