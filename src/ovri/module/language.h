#pragma once

#include "engine/format.h"

// The texts of the language table, and the floating line that shows them.

namespace ovri {

/// The text of a key, as it stands. A key that the table lacks is its own text.
String getLang(std::string_view key);

/// The text of a key with its placeholders filled; nothing, and a log line, when they do not fit.
std::optional<String> formatLang(std::string_view key, std::initializer_list<FormatArgument> arguments);

/// getLang("activity_1002", day). Empty when the arguments do not fit.
template <class First, class... Rest>
String getLang(std::string_view key, const First& first, const Rest&... rest) {
    return formatLang(key, {FormatArgument(first), FormatArgument(rest)...}).value_or("");
}

/// Shows a ready text, which may have colour runs, in the place of the tip that is on the screen.
/// `band` is the picture behind it.
void showWord(std::string_view text, std::string_view band = {});

template <class... Arguments>
void showKeyWithBg(std::string_view key, std::string_view band, const Arguments&... arguments) {
    if (const auto text = formatLang(key, {FormatArgument(arguments)...})) showWord(*text, band);
}

/// Shows the text of a key, always formatted.
template <class... Arguments>
void showKey(std::string_view key, const Arguments&... arguments) {
    showKeyWithBg(key, {}, arguments...);
}

}  // namespace ovri
