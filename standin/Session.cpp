/*
 * Cuts the incoming bytes into frames for the receiver, and holds outgoing ones in a queue until
 * their arrival time has come. Both `sendBytes` and each turn of `poll` move what is due into
 * `_output` and offer it to the socket.
 */
#include "standin/Session.h"

#include <algorithm>

#include "engine/log.h"
#include "ovri/net/Proto/Player.h"

namespace ovri {
namespace {

/// The answer to a heartbeat has always the same header.
bool isHeartbeat(std::string_view frame) {
    const FetchServerTimeRsp beat;
    return frame.starts_with(encodeFrame(beat.opcode, &beat)->substr(0, NetFrame::HEADER_SIZE));
}

}  // namespace

Session::Session(std::unique_ptr<TcpClient> socket, Receiver receiver)
    : _socket(std::move(socket)), _receiver(std::move(receiver)) {
    _socket->setEvents({.data = [this](std::string_view bytes) { onReceive(bytes); }});
}

void Session::sendBytes(std::string_view bytes) {
    if (isHeartbeat(bytes)) {
        _output += bytes;
    } else {
        // Keeps the order even if `delay` has shrunk: after a parcel due at 105, one sent without
        // delay at 101 is due at 105 too.
        const double earliest = _onTheWay.empty() ? 0 : _onTheWay.back().arrival;
        _onTheWay.push_back({std::max(now() + delay, earliest), String(bytes)});
    }
    poll();
}

void Session::onReceive(std::string_view bytes) {
    _input.writeBytes(bytes);
    const std::optional<std::vector<NetFrame>> frames = cutFrames(_input);
    if (!frames) return close();
    for (const NetFrame& frame : *frames) guarded([&] { _receiver(*this, frame); });
}

void Session::poll() {
    for (; !_onTheWay.empty() && _onTheWay.front().arrival <= now(); _onTheWay.pop_front())
        _output += _onTheWay.front().bytes;
    // Keeps what the socket did not take. If sending fails, all of it is dropped.
    if (!_output.empty()) _output.erase(0, _socket->send(_output).value_or(_output.size()));
}

}  // namespace ovri
