#pragma once

#include <vector>

#include "engine/net.h"
#include "ovri/net/ByteBuffer.h"

namespace ovri {

/// What a connection tells its owner.
enum class NetEvent {
    NET_CONNECT_OK,
    NET_CONNECT_ERROR,   // no connection within two seconds
    NET_CONNECT_CLOSED,  // lost, ended by the peer, or broken; never after close()
};

/// One connection to the game server or the chat server. Messages leave as frames, and those that arrive go to the
/// event bus under their opcodes. It connects once: after a loss the owner makes a new one. Any listener or handler
/// may close or destroy it; the messages that came together with the one being handled are still dispatched.
class NetSocket {
public:
    using Handle = int;

    /// The name ("Net", "ChatNet") is for the console.
    explicit NetSocket(String name);
    NetSocket(const NetSocket&) = delete;
    NetSocket& operator=(const NetSocket&) = delete;

    void doConnect(const String& host, int port);
    bool isConnected() const { return _socket && _socket->connected(); }
    /// Silent. What is still queued is never sent.
    void close();
    /// Releases the socket for good.
    void dispose();
    /// Null after dispose().
    TcpClient* getSock() const { return _socket.get(); }

    /// Queues the message, connected or not. False when it holds a text or list that is too long for the wire.
    template <class M>
    bool send(const M& message) {
        return send(M::opcode, &message);
    }
    /// `message` points to the struct that belongs to the opcode.
    bool send(UInt16 opcode, const void* message);
    /// Drops what is still queued.
    void discard() { _output.reset(); }
    /// Hands the head of the queue to the socket now, as the flush timer does every 0.03 s.
    void flush();

    /// When what has arrived is dispatched: every 0.08 s, or in every frame while the player can only wait for it.
    enum class Pace { Usual, Urgent };
    void setPace(Pace pace);

    Handle addEventListener(NetEvent event, Callback listener);
    void removeEventListener(Handle handle);
    void dispatchEvent(NetEvent event);

private:
    struct Listener {
        Handle handle;
        NetEvent event;
        Ref<Callback> call;
    };

    void onConnected();
    void onConnectError();
    void onClosed();
    void onReceive(std::string_view bytes);
    void scheduleFlush();
    void breakOff();

    String _name;
    std::unique_ptr<TcpClient> _socket = std::make_unique<TcpClient>();
    ByteBuffer _input;
    ByteBuffer _output;
    Ref<void> _flushTimer;  // the timer runs while this token lives
    std::vector<Listener> _listeners;
    Handle _lastHandle = 0;
};

}  // namespace ovri
