#include "ovri/core/requestOnce.h"

#include <algorithm>

#include "engine/format.h"
#include "engine/hittest.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "ovri/event/EventName.h"
#include "ovri/net/NetFrame.h"
#include "ovri/net/Proto/GameErrors.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

constexpr int BEFORE_MANAGERS = EventLevel::MAX_LEVEL + 1;

}  // namespace

const std::initializer_list<EventKey> REQUEST_FAILURES = {EventKey{.opcode = ErrCodeNotify::opcode},
                                                          EventName::NET_CONNECT_CLOSED, EventName::NET_CONNECT_OK,
                                                          REQUEST_UNANSWERED};

void PendingRequests::registerAll() {
    const auto onRefusal = [this](const ErrCodeNotify& error) {
        const auto refused =
            std::ranges::find_if(_pending, [&](const Order& order) { return mayRefuse(error.code, order.opcode); });
        if (refused != _pending.end()) giveUp(refused);
    };
    addEvent<ErrCodeNotify>(onRefusal, BEFORE_MANAGERS);
    addEvent(
        {EventName::NET_CONNECT_CLOSED, EventName::NET_CONNECT_OK}, [this] { forget(); }, BEFORE_MANAGERS);
    every("patience", 1, [this] { losePatience(); });
}

void PendingRequests::forget() {
    _pending.clear();
    _givenUp.clear();
    _answered.reset();
}

bool PendingRequests::send(UInt16 opcode, Ref<const void> message, UInt16 reply, std::optional<Int64> subject) {
    if (!liveConnection()) return false;
    const String wish = subject ? std::to_string(*subject) : encodeFrame(opcode, message.get()).value_or("");
    if (isTooEarly([&](const Order& order) { return order.opcode == opcode && order.wish == wish; })) return false;
    if (!sendToGameServer(opcode, message.get())) return false;

    listen(reply);
    _pending.push_back({opcode, reply, std::move(message), wish, now(), placeOfTap()});
    dispatchEvent(REQUEST_SENT);
    return true;
}

bool PendingRequests::mustWaitFor(std::initializer_list<UInt16> opcodes) const {
    return isTooEarly([=](const Order& order) { return std::ranges::count(opcodes, order.opcode) > 0; });
}

template <class Predicate>
bool PendingRequests::isTooEarly(Predicate isBefore) const {
    if (std::ranges::none_of(_pending, isBefore)) return false;
    dispatchEvent(REQUEST_TOO_EARLY);
    return true;
}

/// From the first request on, so that a reply without one is known to answer none.
void PendingRequests::listen(UInt16 reply) {
    const EventKey key{.opcode = reply};
    if (events().hasEventListener(key, *this)) return;
    addEvent(
        {key}, [this, reply] { end(reply); }, BEFORE_MANAGERS);
}

void PendingRequests::end(UInt16 reply) {
    _answered.reset();
    if (const auto oldest = std::ranges::find(_pending, reply, &Order::reply); oldest != _pending.end()) {
        _answered = std::move(*oldest);
        _pending.erase(oldest);
    } else if (auto late = _givenUp.extract(reply)) {
        _answered = std::move(late.mapped());
    }
    if (_answered && _answered->tap) noteAnswer(*_answered->tap);
}

void PendingRequests::losePatience() {
    if (_pending.empty() || now() - _pending.front().sent < PATIENCE) return;
    if (!liveConnection()) return forget();  // the player has left the game
    logLine(join("No answer came, Opcode = ", _pending.front().opcode));
    giveUp(_pending.begin());
    dispatchEvent(REQUEST_UNANSWERED);
}

/// Its answer may still come: the server is slow, or what it has refused was something else.
void PendingRequests::giveUp(std::vector<Order>::iterator order) {
    _givenUp[order->reply] = std::move(*order);
    _pending.erase(order);
}

const void* PendingRequests::answered(UInt16 opcode) const {
    return _answered && _answered->opcode == opcode ? _answered->message.get() : nullptr;
}

MANAGER(PendingRequests)

}  // namespace ovri
