#include "ovri/core/PendingRequest.h"

#include "engine/hittest.h"
#include "ovri/event/EventName.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

constexpr int BEFORE_MANAGERS = 4;

}  // namespace

void PendingRequest::await(std::initializer_list<EventKey> replies) {
    _waiting = true;
    const Callback over = [this, place = spendTap()] {
        if (place) surpriseFinger(*place);  // the answer may change what the key does
        release();
    };
    addEvent(replies, over, BEFORE_MANAGERS);
    addEvent({EventKey{.opcode = ErrCodeNotify::opcode}, EventName::NET_CONNECT_CLOSED, EventName::NET_CONNECT_OK},
             over, BEFORE_MANAGERS);
}

void PendingRequest::release() {
    _waiting = false;
    removeAllEvents();
}

}  // namespace ovri
