#pragma once

#include <sys/socket.h>

#include <chrono>
#include <future>
#include <optional>
#include <vector>

#include "engine/descriptor.h"
#include "engine/types.h"

// What TCP and HTTP share of the system's sockets. None of these functions blocks.
//
// Each listening port has a shortcut for the clients of its own process: a local socket, in which a connect, a byte
// or a close has arrived when the call returns. Loopback TCP promises no such thing on a busy machine, and a stand-in
// server on the client's own thread would answer now in this frame, now in the next.

namespace ovri {

struct Address {
    sockaddr_storage storage{};
    socklen_t size = 0;

    static Address of(const sockaddr& address, socklen_t size);
    const sockaddr* get() const { return reinterpret_cast<const sockaddr*>(&storage); }
};

/// The addresses of a host, none if it is unknown. Ready at once for a number or "localhost". Dropping the future does
/// not wait for the name server.
std::future<std::vector<Address>> lookUp(const String& host, int port);

template <class T>
bool isReady(const std::future<T>& future) {
    return future.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

/// A socket that is connected or on its way; none if the address is out of reach.
Descriptor beginConnect(const Address& address);
/// Where to connect instead, if the address is that of a server in this process. It fits a plain sockaddr.
std::optional<Address> shortcutTo(const Address& address);

Descriptor listenOnLoopback(int port);
Descriptor listenOnShortcut(int port);
int portOf(const Descriptor& listener);
Descriptor acceptFrom(const Descriptor& listener);

/// How long a manual clock waits for another process: a peer that stays silent costs this once, not in every step.
class Patience {
public:
    void renew() { _end = std::chrono::steady_clock::now() + SPAN; }
    bool lasts() const { return std::chrono::steady_clock::now() < _end; }

private:
    static constexpr std::chrono::seconds SPAN{2};

    std::chrono::steady_clock::time_point _end;
};

}  // namespace ovri
