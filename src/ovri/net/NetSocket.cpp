/*
 * Joins a TCP client to the event bus. send() encodes into _output, which a repeating timer drains
 * through flush(); received bytes gather in _input, are cut into frames, and deliver() decodes and
 * dispatches them. The timer token is made on connecting and dropped on close, loss or failure.
 * breakOff() ends a connection whose stream or sending has failed and reports it as closed.
 */
#include "ovri/net/NetSocket.h"

#include "engine/events.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "ovri/net/NetFrame.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/net/ProtoFactory.h"

namespace ovri {
namespace {

constexpr double POLL_INTERVAL = 0.08;
constexpr double FLUSH_INTERVAL = 0.03;
constexpr double CONNECT_TIMEOUT = 2.0;
constexpr std::size_t MAX_LOGGED_BYTES = 1000;

// Uses no member of NetSocket, so the rest of a batch can be delivered after a handler has
// destroyed the connection.
void deliver(const NetFrame& frame) {
    const String opcode = std::to_string(frame.opcode);
    // The heartbeat would fill the log.
    if (frame.opcode != FetchServerTimeRsp::opcode) {
        logLine("Recv <<<<<<<<<<<<<< Opcode = " + opcode +
                ", PkgLen = " + std::to_string(frame.body.size() + NetFrame::HEADER_SIZE));
    }
    const MessageType* type = ProtoFactory::find(frame.opcode);
    if (!type) return logLine("No such msg, opcode = " + opcode);
    std::optional<AnyMessage> message = ProtoFactory::decode(*type, frame.body);
    if (!message) return logLine("Decode error, opcode = " + opcode);
    if (guarded([&] { events().dispatchMessage(frame.opcode, message->data()); })) return;
    // Decoded anew, since listeners may take records out of a message.
    logLine("A handler failed on " + ProtoFactory::decode(*type, frame.body)->logText().substr(0, MAX_LOGGED_BYTES));
}

}  // namespace

NetSocket::NetSocket(String name) : _name(std::move(name)) {
    _socket->setPollInterval(POLL_INTERVAL);
    _socket->setEvents({.connected = [this] { onConnected(); },
                        .failed = [this] { onConnectError(); },
                        .data = [this](std::string_view bytes) { onReceive(bytes); },
                        .closed = [this] { onClosed(); }});
}

void NetSocket::doConnect(const String& host, int port) {
    consoleLine("Connect to " + host + ":" + std::to_string(port));
    if (!_socket) return logLine("NetSocket._socket = nil");
    _socket->connect(host, port, CONNECT_TIMEOUT);
}

void NetSocket::close() {
    consoleLine("self._socket = " + (_socket ? _name : "nil"));
    if (!_socket) return;
    if (_flushTimer) consoleLine("Stop the flush timer of " + _name);
    _flushTimer.reset();
    _socket->close();
}

void NetSocket::dispose() {
    _flushTimer.reset();
    _socket.reset();
    _input = ByteBuffer();
}

bool NetSocket::send(UInt16 opcode, const void* message) {
    if (opcode != FetchServerTimeReq::opcode) logLine("Send >>>>>>> " + std::to_string(opcode));
    std::optional<String> frame = encodeFrame(opcode, message);
    if (frame) _output.writeBytes(*frame);
    return frame.has_value();
}

void NetSocket::flush() {
    std::optional<std::string_view> bytes = _output.getLeftBuff();
    // Bytes queued without a connection stay in _output until there is one.
    if (!bytes || !isConnected()) return;
    if (std::optional<std::size_t> taken = _socket->send(*bytes)) {
        // If 4096 bytes are offered and 1000 taken, the other 3096 move to the front with the rest
        // of the queue for the next flush.
        _output.setReaderIndex(_output.getReaderIndex() + *taken);
        _output.discardReadedBytes();
        return;
    }
    logLine("sented == nil !!!!!!!!!!!!!!!!!!");
    _flushTimer.reset();
    // A socket that knows of the loss reports it by itself.
    if (isConnected()) breakOff();
}

void NetSocket::setPace(Pace pace) {
    if (_socket) _socket->setPollInterval(pace == Pace::Urgent ? 0 : POLL_INTERVAL);
}

NetSocket::Handle NetSocket::addEventListener(NetEvent event, Callback listener) {
    _listeners.push_back({++_lastHandle, event, std::make_shared<Callback>(std::move(listener))});
    return _lastHandle;
}

void NetSocket::removeEventListener(Handle handle) {
    std::erase_if(_listeners, [handle](const Listener& listener) { return listener.handle == handle; });
}

void NetSocket::dispatchEvent(NetEvent event) {
    // A listener may remove others, or destroy this connection with all of them.
    std::vector<Weak<Callback>> calls;
    // Weak copies are collected first, so a listener removed by an earlier one no longer locks and
    // is skipped. The locked reference keeps a callback alive while it runs, even if it removes
    // itself. The second loop touches no member.
    for (const Listener& listener : _listeners) {
        if (listener.event == event) calls.push_back(listener.call);
    }
    for (const Weak<Callback>& weak : calls) {
        if (Ref<Callback> call = weak.lock()) guarded(*call);
    }
}

void NetSocket::onConnected() {
    // Replacing the token also ends an older timer chain, so that two never run side by side. Its
    // value is not used.
    _flushTimer = std::make_shared<bool>();
    // Comes before the event, since a listener may close or destroy this connection.
    scheduleFlush();
    dispatchEvent(NetEvent::NET_CONNECT_OK);
}

void NetSocket::onConnectError() {
    _flushTimer.reset();
    dispatchEvent(NetEvent::NET_CONNECT_ERROR);
}

void NetSocket::onClosed() {
    _flushTimer.reset();
    dispatchEvent(NetEvent::NET_CONNECT_CLOSED);
}

void NetSocket::onReceive(std::string_view bytes) {
    _input.writeBytes(bytes);
    // The frames are copies, independent of _input, which a handler may destroy along with the
    // connection.
    const std::optional<std::vector<NetFrame>> batch = cutFrames(_input);
    if (!batch) return breakOff();
    // A whole header left over means that its frame has not fully arrived; the bytes wait for the
    // next call.
    if (_input.getAvailable() >= NetFrame::HEADER_SIZE) {
        logLine("input:getAvailable() < len, len = " + std::to_string(*_input.getUInt32()) +
                ", input:getAvailable() = " + std::to_string(_input.getAvailable()));
    }
    // From here on this connection may be gone. A handler that fails costs its own message only.
    for (const NetFrame& frame : *batch) guarded([&] { deliver(frame); });
}

void NetSocket::scheduleFlush() {
    loop().schedule(FLUSH_INTERVAL, [this, timer = Weak<void>(_flushTimer)] {
        // Checked before `this` is used: the token dies with the connection, and a call still
        // pending then does nothing.
        if (timer.expired()) return;
        // Scheduled before flush(), which can end in breakOff() and a listener that destroys this
        // object. If the flush drops the token, the next call finds it expired.
        scheduleFlush();
        flush();
    });
}

void NetSocket::breakOff() {
    close();
    // Needed because close() tells no one. It comes last, since a listener may destroy this
    // connection.
    dispatchEvent(NetEvent::NET_CONNECT_CLOSED);
}

}  // namespace ovri
