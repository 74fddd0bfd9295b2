#pragma once

#include "engine/events.h"
#include "engine/fields.h"

namespace ovri {

/// The pages of the chat window. The first three have the numbers of their channels.
namespace ChatTab {
enum : int { TALK = 1, WORLD, LEGION, PARTNERS, FRIENDS };
}

/// Opens the chat window on a tab, with a partner chosen.
struct ChatModData {
    int tabId = 0;
    Int64 playerId = 0;
    String playerName;
    FIELDS(tabId, playerId, playerName)
};

/// The same for the window that is open.
inline constexpr Event<ChatModData> CHAT_SHOW_TAB{"Chat_Show_Tab"};

}  // namespace ovri
