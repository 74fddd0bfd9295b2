/*
 * Appends each line to a buffer and offers the whole of it to the socket.
 */
#include "ovri/net/LogSocket.h"

#include "engine/log.h"

namespace ovri {

void LogSocket::doConnect(const String& host, int port) {
    if (!_socket || _socket->connected()) {
        return consoleLine("LogSocket._socket = nil or self._socket.isConnected == true");
    }
    _socket->connect(host, port);
}

void LogSocket::send(std::string_view line) {
    if (!isConnected()) return;
    _buffer.append(line).append("\n");
    sendLogTimeTick();
}

void LogSocket::close() {
    if (_socket) _socket->close();
}

void LogSocket::sendLogTimeTick() {
    // Only the bytes taken are erased; a failed send counts as 0 and keeps them all.
    _buffer.erase(0, _socket->send(_buffer).value_or(0));
}

}  // namespace ovri
