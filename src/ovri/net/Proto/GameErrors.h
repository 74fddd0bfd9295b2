#pragma once

#include <optional>
#include <string_view>

#include "engine/types.h"

// The codes of ErrCodeNotify. They are grouped by hundreds like the opcodes, but are numbers of their own.

namespace ovri {

/// What the player is told (GameErrstr); many codes have no text.
std::optional<std::string_view> gameErrstr(UInt32 code);

/// The code of a name as the servers spell it (GameErrno), such as "ERR_BAG_CAP_LIMIT".
std::optional<UInt32> gameErrno(std::string_view name);

/// False for a code that only another family's requests meet: a draw isn't refused because a letter has no receiver.
bool mayRefuse(UInt32 code, UInt16 opcode);

}  // namespace ovri
