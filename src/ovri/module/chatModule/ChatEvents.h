#pragma once

#include "engine/events.h"
#include "engine/fields.h"

// What the parts of the chat window tell each other.

namespace ovri {

struct Mention {
    Int64 id = 0;
    String name;
    FIELDS(id, name)
};

struct EmojiChoice {
    Int64 emojiId = 0;
    FIELDS(emojiId)
};

inline constexpr Event<Mention> CHAT_SELECT_PLAYER{"Chat_SelectPlayer"};
inline constexpr Event<EmojiChoice> CHAT_SELECT_EMOJI{"Chat_SelectEmoji"};
inline constexpr Event<> CHAT_CLICK_WORLD{"Chat_ClickWorld"};

}  // namespace ovri
