#pragma once

#include <deque>

#include "engine/loop.h"
#include "engine/net.h"
#include "ovri/net/ByteBuffer.h"
#include "ovri/net/NetFrame.h"

namespace ovri {

/// The server's end of one client's connection.
class Session : private Poller {
public:
    using Receiver = std::function<void(Session&, const NetFrame&)>;

    Session(std::unique_ptr<TcpClient> socket, Receiver receiver);

    template <class M>
    void send(const M& message) {
        if (std::optional<String> frame = encodeFrame(M::opcode, &message)) sendBytes(*frame);
    }
    void sendBytes(std::string_view bytes);

    /// How many seconds late all arrives that is sent from now on, but for heartbeats: a client would give up the line.
    double delay = 0;

    bool isOpen() const { return _socket->connected(); }
    void close() { _socket->close(); }

    /// Whose roles the client has asked for.
    String account;

private:
    struct Parcel {
        double arrival;
        String bytes;
    };

    void onReceive(std::string_view bytes);
    void poll() override;

    std::unique_ptr<TcpClient> _socket;
    Receiver _receiver;
    ByteBuffer _input;
    std::deque<Parcel> _onTheWay;
    String _output;  // what the socket has not taken yet
};

}  // namespace ovri
