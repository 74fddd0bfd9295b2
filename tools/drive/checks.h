#pragma once

#include "tools/drive/Words.h"

// The commands by which a script judges what it meets.

namespace ovri {

/// The seconds of game time for which a script waits until what it expects, or wants to tap, is there.
inline constexpr double SCRIPT_PATIENCE = 6;

/// "screen NAME", "text TEXT" or "sent NAME JSON", each also after "no" or "not".
void expect(Driver& driver, Words& words);

/// "NAME" or "NAME allow TEXT|TEXT": lets the screens come to rest, and fails on a fault of their layout, unless the
/// fault has one of these texts in it.
void look(Driver& driver, Words& words);

}  // namespace ovri
