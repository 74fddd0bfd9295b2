#include "ovri/core/patience.h"

#include "engine/log.h"
#include "engine/node.h"
#include "ovri/core/request.h"
#include "ovri/event/EventName.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

constexpr const char* WAIT = "awaitsAnswer";

}  // namespace

const std::initializer_list<EventKey> REQUEST_FAILURES = {EventKey{.opcode = ErrCodeNotify::opcode},
                                                          EventName::NET_CONNECT_CLOSED, EventName::NET_CONNECT_OK,
                                                          REQUEST_UNANSWERED};

void beginWait(Owner& key, double patience) {
    key.rearm(WAIT, patience, [node = dynamic_cast<const Node*>(&key)] {
        if (node && !node->shown()) return;  // the answer has closed its window
        if (!liveConnection()) return;       // the player has left the game
        logLine("No answer to a key");
        dispatchEvent(REQUEST_UNANSWERED);
    });
}

void endWait(Owner& key) {
    key.cancel(WAIT);
}

}  // namespace ovri
