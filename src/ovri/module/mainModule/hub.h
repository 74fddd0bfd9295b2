#pragma once

#include "engine/action.h"
#include "engine/picture.h"

namespace ovri {

// What the panels of the main screen share.

/// Brings a bar from that far away to where it stands. A beginner's bars are in place at once.
void slideIn(Borrowed<Node> bar, double fromY);

/// The small plate at the lower left, over the chat line.
Ref<Picture> putCornerPanel(Borrowed<Node> root, Size size);

/// Whether the home base shows, or is about to.
bool isAtHome();

}  // namespace ovri
