#pragma once

#include <string_view>

#include "engine/types.h"

namespace ovri {

/// The filter of banned words for whatever a player types. Words match byte for byte, also inside longer ones.
namespace Lexicon {

/// The banned word that begins first and, of several there, the shortest. Empty when there is none.
std::string_view firstBannedWord(std::string_view text);
inline bool isLegal(std::string_view text) {
    return firstBannedWord(text).empty();
}

/// Every banned word becomes "**".
String filter(std::string_view text);
/// Without spaces, backslashes and "#", which would begin a colour run.
String delErrorChar(std::string_view text);

}  // namespace Lexicon

/// Cleans a free text before it is sent. The characters go first, so they cannot hide a word.
String checkSensitiveWord(std::string_view text);

}  // namespace ovri
