#pragma once

#include <deque>
#include <map>
#include <vector>

#include "ovri/net/ProtoFactory.h"
#include "standin/Session.h"

namespace ovri {

/// Stands in for the game server, or for the chat server, on the loop of whoever makes it. A request is answered as
/// a script has ordered; else by its handler; else by the reply that belongs to it, with default values.
/// The functions that take names and JSON throw an Error that says what is wrong with them.
class GameServer {
public:
    /// Port 0 takes a free one.
    explicit GameServer(int port = 0);

    /// 0 if it could not listen.
    int port() const { return _listener.port(); }
    int clientCount() const;

    /// From now on `handler(request, session)` deals with this request, and sends whatever answers it.
    template <class Request, class Function>
    void on(Function handler) {
        _handlers[Request::opcode] = [handler](const AnyMessage& request, Session& session) mutable {
            handler(*request.as<Request>(), session);
        };
    }

    /// From now on this request gets that reply, or none, whatever its handler would do.
    void answer(std::string_view request, std::string_view reply, std::string_view json);
    void silent(std::string_view request);
    /// Takes either order back.
    void answerAsUsual(std::string_view request);

    // These reach every client that is connected.

    template <class M>
    void push(const M& message) {
        if (std::optional<String> frame = encodeFrame(M::opcode, &message)) raw(*frame);
    }
    /// Empty JSON means default values.
    void push(std::string_view name, std::string_view json);
    void raw(std::string_view bytes);
    /// From now on all that the server sends arrives that many seconds late, but for heartbeats.
    void late(double seconds);
    /// Drops the connections and goes on listening.
    void cut();

    /// To the clients that have logged in to this account. False if there is none.
    bool sendTo(std::string_view account, std::string_view bytes);

    // These take from one list of what has arrived, so each frame is told once.

    /// "NAME JSON" for each message; "OPCODE ?" for a frame that is none.
    std::vector<String> sent();
    /// "0a 00 ..." for each frame.
    std::vector<String> bytes();
    /// The oldest message of that name whose fields have the values that the JSON names; false if there is none.
    bool takeSent(std::string_view name, std::string_view json);
    /// Only the messages of one kind; the others stay.
    template <class M>
    std::vector<M> sent() {
        std::vector<M> messages;
        for (const AnyMessage& message : take(M::opcode)) messages.push_back(std::move(*message.as<M>()));
        return messages;
    }

private:
    using Handler = std::function<void(const AnyMessage&, Session&)>;

    void accept(std::unique_ptr<TcpClient> socket);
    void receive(Session& session, const NetFrame& frame);
    std::vector<AnyMessage> take(UInt16 opcode);

    std::map<UInt16, Handler> _handlers;
    std::map<UInt16, String> _orderedAnswers;  // whole frames; empty for silence
    double _delay = 0;
    std::deque<NetFrame> _received;
    std::vector<std::unique_ptr<Session>> _sessions;
    TcpServer _listener;
};

}  // namespace ovri
