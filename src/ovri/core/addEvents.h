#pragma once

#include "engine/owner.h"

namespace ovri {

/// One function for several messages, whatever they carry.
template <Message... Messages>
void addEvents(Owner& owner, const Callback& function) {
    owner.addEvent({EventKey{.opcode = Messages::opcode}...}, function);
}

}  // namespace ovri
