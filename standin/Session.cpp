#include "standin/Session.h"

#include "engine/log.h"

namespace ovri {

Session::Session(std::unique_ptr<TcpClient> socket, Receiver receiver)
    : _socket(std::move(socket)), _receiver(std::move(receiver)) {
    _socket->setEvents({.data = [this](std::string_view bytes) { onReceive(bytes); }});
}

void Session::sendBytes(std::string_view bytes) {
    _output += bytes;
    poll();
}

void Session::onReceive(std::string_view bytes) {
    _input.writeBytes(bytes);
    const std::optional<std::vector<NetFrame>> frames = cutFrames(_input);
    if (!frames) return close();
    for (const NetFrame& frame : *frames) guarded([&] { _receiver(*this, frame); });
}

void Session::poll() {
    if (!_output.empty()) _output.erase(0, _socket->send(_output).value_or(_output.size()));
}

}  // namespace ovri
