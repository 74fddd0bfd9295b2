#include "ovri/core/requestOnce.h"

#include <algorithm>

#include "engine/format.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "ovri/event/EventName.h"
#include "ovri/net/NetFrame.h"
#include "ovri/net/Proto/GameErrors.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

constexpr int BEFORE_MANAGERS = EventLevel::MAX_LEVEL + 1;
constexpr double DOUBLE_TAP = 0.3;
constexpr double LONGEST_DELAY = 60;  // of an answer after its request has been given up; then it is lost for good

}  // namespace

const std::initializer_list<EventKey> REQUEST_FAILURES = {EventKey{.opcode = ErrCodeNotify::opcode},
                                                          EventName::NET_CONNECT_CLOSED, EventName::NET_CONNECT_OK,
                                                          REQUEST_UNANSWERED};

struct PendingRequests::Pending : Owner {
    UInt16 opcode = 0, reply = 0;
    Ref<const void> message;
    String wish;  // two with the same are the same
    double sent = now();
    bool refused = false;
    bool givenUp = false;  // the player has been told, and the answer may still come
};

void PendingRequests::registerAll() {
    // It may also be news of something else, so the answer may still come.
    const auto onRefusal = [this](const ErrCodeNotify& error) {
        _answered.reset();
        const auto refused = std::ranges::find_if(
            _pending, [&](const auto& each) { return !each->givenUp && mayRefuse(error.code, each->opcode); });
        if (refused == _pending.end()) return;
        Pending& order = **refused;
        order.refused = order.givenUp = true;
        order.cancelAllTimers();
        order.after("delay", LONGEST_DELAY, [this, &order] {
            std::erase_if(_pending, [&](const auto& each) { return each.get() == &order; });
        });
    };
    addEvent<ErrCodeNotify>(onRefusal, BEFORE_MANAGERS);
    addEvent(
        {EventName::NET_CONNECT_CLOSED, EventName::NET_CONNECT_OK}, [this] { forget(); }, BEFORE_MANAGERS);
}

void PendingRequests::forget() {
    _pending.clear();
    _answered.reset();
}

bool PendingRequests::send(UInt16 opcode, Ref<const void> message, UInt16 reply, std::optional<Int64> subject) {
    if (!liveConnection()) return false;
    const String wish = subject ? std::to_string(*subject) : encodeFrame(opcode, message.get()).value_or("");
    if (isTooEarly([&](const Pending& each) { return each.opcode == opcode && each.wish == wish; })) return false;
    if (!sendToGameServer(opcode, message.get())) return false;

    listen(reply);
    Pending& pending = *_pending.emplace_back(make<Pending>());
    pending.opcode = opcode;
    pending.reply = reply;
    pending.message = std::move(message);
    pending.wish = wish;
    pending.after("patience", PATIENCE, [this, &pending] { giveUp(pending); });
    return true;
}

bool PendingRequests::isWaiting(double seconds) const {
    return std::ranges::any_of(_pending,
                               [seconds](const auto& each) { return !each->givenUp && now() - each->sent >= seconds; });
}

bool PendingRequests::mustWaitFor(std::optional<UInt16> opcode) const {
    return isTooEarly([=](const Pending& each) { return !opcode || each.opcode == *opcode; });
}

template <class Predicate>
bool PendingRequests::isTooEarly(Predicate isBefore) const {
    const auto first =
        std::ranges::find_if(_pending, [&](const auto& each) { return !each->givenUp && isBefore(*each); });
    if (first == _pending.end()) return false;
    if (now() - (*first)->sent > DOUBLE_TAP) dispatchEvent(REQUEST_TOO_EARLY);
    return true;
}

/// From the first request on, so that a reply without one is known to answer none.
void PendingRequests::listen(UInt16 reply) {
    const EventKey key{.opcode = reply};
    if (events().hasEventListener(key, *this)) return;
    addEvent(
        {key},
        [this, reply] {
            const auto awaits = [this, reply](bool refused) {
                return std::ranges::find_if(
                    _pending, [=](const auto& each) { return each->reply == reply && each->refused == refused; });
            };
            const auto oldest = awaits(false);
            end(oldest == _pending.end() ? awaits(true) : oldest);
        },
        BEFORE_MANAGERS);
}

void PendingRequests::end(List::iterator answered) {
    _answered.reset();
    if (answered == _pending.end()) return;
    _answered = std::move(*answered);
    _pending.erase(answered);
    _answered->cancelAllTimers();
}

void PendingRequests::giveUp(Pending& silent) {
    if (!liveConnection()) return forget();  // the player has left the game
    logLine(join("No answer came, Opcode = ", silent.opcode));
    silent.givenUp = true;
    silent.after("delay", LONGEST_DELAY,
                 [this, &silent] { std::erase_if(_pending, [&](const auto& each) { return each.get() == &silent; }); });
    dispatchEvent(REQUEST_UNANSWERED);
}

const void* PendingRequests::answered(UInt16 opcode) const {
    return _answered && _answered->opcode == opcode ? _answered->message.get() : nullptr;
}

MANAGER(PendingRequests)

}  // namespace ovri
