#pragma once

#include "engine/net.h"

namespace ovri {

/// Sends log lines to a remote log server as plain text. It never logs itself, since that would come back here, and
/// it never connects again: lines before the connection and after its loss are dropped.
class LogSocket {
public:
    void doConnect(const String& host, int port);
    bool isConnected() const { return _socket && _socket->connected(); }
    void send(std::string_view line);
    void close();
    /// Releases the socket for good.
    void dispose() { _socket.reset(); }

private:
    void sendLogTimeTick();

    std::unique_ptr<TcpClient> _socket = std::make_unique<TcpClient>();
    String _buffer;  // what the socket has not taken; it leaves in front of the next line
};

}  // namespace ovri
