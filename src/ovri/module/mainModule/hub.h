#pragma once

#include "engine/action.h"
#include "engine/node.h"

namespace ovri {

// What the panels of the main screen share.

/// One function for several messages, whatever they carry.
template <Message... Messages>
void addEvents(Owner& owner, const Callback& function) {
    owner.addEvent({EventKey{.opcode = Messages::opcode}...}, function);
}

/// Brings a bar from that far away to where it stands. A beginner's bars are in place at once.
void slideIn(Borrowed<Node> bar, double fromY);

/// Whether the home base shows, or is about to.
bool isAtHome();

}  // namespace ovri
