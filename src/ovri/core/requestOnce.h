#pragma once

#include <map>
#include <vector>

#include "engine/geometry.h"
#include "ovri/core/Service.h"
#include "ovri/core/request.h"

namespace ovri {

/// How long the server may take to answer, in seconds.
inline constexpr double PATIENCE = 20;

inline constexpr Event<> REQUEST_SENT{"REQUEST_SENT"};
/// Nothing has come for so long: the player is told, and may order again.
inline constexpr Event<> REQUEST_UNANSWERED{"REQUEST_UNANSWERED"};
/// An order has not gone out, since an earlier one is not answered yet. The player is told.
inline constexpr Event<> REQUEST_TOO_EARLY{"REQUEST_TOO_EARLY"};

/// What may come in place of an answer: a refusal, the loss of the connection or a new one, or nothing. For a key that
/// is grey until the answer comes.
extern const std::initializer_list<EventKey> REQUEST_FAILURES;

/// What the player has ordered and the server has not answered yet. Answers come in the order of the requests, so each
/// ends the oldest that awaits it, a refusal the oldest that may meet it, and the loss of the connection all.
/// It is behind the functions below.
class PendingRequests : public Service {
public:
    /// `message` is the struct that belongs to the opcode.
    bool send(UInt16 opcode, Ref<const void> message, UInt16 reply, std::optional<Int64> subject);
    bool isWaiting() const { return !_pending.empty(); }
    bool mustWaitFor(std::initializer_list<UInt16> opcodes) const;
    const void* answered(UInt16 opcode) const;

private:
    struct Order {
        UInt16 opcode = 0, reply = 0;
        Ref<const void> message;
        String wish;  // two with the same are the same
        double sent = 0;
        std::optional<Point> tap;  // where he ordered it
    };

    void registerAll() override;
    void forget() override;
    void listen(UInt16 reply);
    void end(UInt16 reply);
    void losePatience();
    void giveUp(std::vector<Order>::iterator order);
    template <class Predicate>
    bool isTooEarly(Predicate isBefore) const;

    std::vector<Order> _pending;       // the oldest first
    std::map<UInt16, Order> _givenUp;  // the last for each reply
    std::optional<Order> _answered;
};

inline constexpr Int64 ONE_AT_A_TIME = 0;

/// Sends what spends, claims or changes something, and what opens a window when it is answered. False if the same has
/// been sent and its answer, a refusal or the loss of the connection has not come yet: a second tap orders nothing. Any
/// other request is another wish, and goes out at once.
///
/// The same are those with equal fields or, if given, an equal `subject`: for requests that also say how the player
/// pays, and for those that the first makes dearer, or impossible.
///
///     if (requestOnce<MallBuyItemRsp>(MallBuyItemReq{.id = id, .count = count})) close();
template <Message Reply, Message Request>
bool requestOnce(const Request& message, std::optional<Int64> subject = {}) {
    return the<PendingRequests>().send(Request::opcode, std::make_shared<Request>(message), Reply::opcode, subject);
}

/// Whether an answer is still to come.
inline bool awaitsAnswer() {
    return the<PendingRequests>().isWaiting();
}

/// Before the player is asked for a price that the answer to such a request will change: true while it is to come.
template <Message... Requests>
bool mustWaitFor() {
    return the<PendingRequests>().mustWaitFor({Requests::opcode...});
}

/// For those who hear a reply: the request that it answers. Empty if it answers none, or one of another kind.
template <Message Request>
const Request* answeredRequest() {
    return static_cast<const Request*>(the<PendingRequests>().answered(Request::opcode));
}

}  // namespace ovri
