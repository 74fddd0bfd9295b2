#include "ovri/core/PendingRequest.h"

#include "engine/format.h"
#include "engine/log.h"
#include "ovri/core/patience.h"
#include "ovri/event/EventName.h"
#include "ovri/net/Proto/GameErrors.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

constexpr int BEFORE_MANAGERS = EventLevel::MAX_LEVEL + 1;
constexpr const char *WAIT = "wait", *OVERDUE = "overdue";
constexpr double LONGEST_DELAY = 60;  // then an answer is lost for good
constexpr double NEXT_ANSWER = 5;     // after a late one

}  // namespace

void PendingRequest::await(UInt16 request, std::initializer_list<EventKey> replies) {
    removeAllEvents();
    _waiting = true;
    const Callback end = [this] {
        release();
        cancel(OVERDUE);
    };
    const Callback onAnswer = [this, end] {
        if (!_waiting || !hasTimer(OVERDUE)) return end();
        // It belongs to the request before, since answers come in their order. The next follows soon, or it was this.
        cancel(OVERDUE);
        rearm(WAIT, NEXT_ANSWER, end);
    };
    const auto onRefusal = [onAnswer, request](const ErrCodeNotify& error) {
        if (mayRefuse(error.code, request)) onAnswer();
    };
    addEvent(replies, onAnswer, BEFORE_MANAGERS);
    addEvent<ErrCodeNotify>(onRefusal, BEFORE_MANAGERS);
    addEvent({EventName::NET_CONNECT_CLOSED, EventName::NET_CONNECT_OK}, end, BEFORE_MANAGERS);
    rearm(WAIT, PATIENCE, [this, end, request] {
        if (!liveConnection()) return end();  // the player has left the game
        logLine(join("No answer came, Opcode = ", request));
        release();
        dispatchEvent(REQUEST_UNANSWERED);
    });
}

/// The answer may still come.
void PendingRequest::release() {
    cancel(WAIT);
    if (std::exchange(_waiting, false)) rearm(OVERDUE, LONGEST_DELAY, [] {});
}

}  // namespace ovri
