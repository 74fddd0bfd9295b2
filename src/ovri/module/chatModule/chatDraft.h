#pragma once

#include <string_view>

#include "engine/types.h"

// The message that the player is writing. The entry line knows only plain text, and shows a tag without its end.

namespace ovri {

inline constexpr int LONGEST_CHAT_MESSAGE = 100;  // characters, those of the tags included

String editorTextOf(std::string_view draft);
/// What the player has typed over `draft`, with its tags closed again, banned words masked, cut to length, and without
/// notices.
String draftFromEditor(std::string_view typed, std::string_view draft);

}  // namespace ovri
