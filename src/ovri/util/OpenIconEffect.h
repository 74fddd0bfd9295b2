#pragma once  // No screen uses this.

#include "engine/node.h"

namespace ovri {

/// Announces a function that has just been opened: its icon pops up in the middle of the screen in a burst of light,
/// and the description follows. From then on a tap ends the show and calls `dismissed`; until then nothing can be
/// touched. A second announcement, or the end of the icon's screen, ends it without that call.
void showOpenIconEffect(std::string_view funcDesc, const Ref<Node>& icon, Callback dismissed, int iconIndex = 0);

}  // namespace ovri
