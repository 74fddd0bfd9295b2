#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/types.h"

// Those commands of the developer's console that need nothing of its screen.

namespace ovri {

/// A line, split at every blank. The first word is the command.
using ConsoleWords = std::vector<String>;

/// False when the first word names no command.
bool runConsoleCommand(const ConsoleWords& words);

String wordAt(const ConsoleWords& words, std::size_t index, std::string_view otherwise = {});
std::optional<double> numberAt(const ConsoleWords& words, std::size_t index);

/// A file in the device's folder, or else in the content. Empty, with a log line, when there is none.
String readConsoleFile(const String& name);

}  // namespace ovri
