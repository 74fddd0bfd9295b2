#pragma once

#include <optional>
#include <string_view>

#include "engine/types.h"

namespace ovri {

/// In lower-case hex.
String md5(std::string_view bytes);
/// Takes a full path. Any thread may call it.
std::optional<String> md5OfFile(const String& path);

String toBase64(std::string_view bytes);
/// Lenient: it skips "=" and all that is not of the alphabet, and drops bits that make no whole byte.
String fromBase64(std::string_view text);

/// Writes every byte but letters, digits and "-._~" as %XX.
String percentEncode(std::string_view text);
/// A "%" without two hex digits stays as it is.
String percentDecode(std::string_view text);

}  // namespace ovri
