/*
 * Opens non-blocking stream sockets for both ends of a connection and finds the addresses they
 * need. lookUp() yields addresses for beginConnect(), which only starts a connection; on the
 * server's side, acceptFrom() takes visitors from the listeners made here. A shortcut is a Unix
 * socket named after the process id and a port, so that a client in the same process can reach a
 * loopback server without TCP. shortcutTo() offers it only while something holds that name.
 */
#include "engine/socket.h"

#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/un.h>

#include <cerrno>
#include <cstddef>
#include <cstring>
#include <limits>
#include <thread>

namespace ovri {

namespace {

constexpr int SOCKET_FLAGS = SOCK_NONBLOCK | SOCK_CLOEXEC;

bool isPort(int port) {
    return port >= 0 && port <= std::numeric_limits<UInt16>::max();
}

std::vector<Address> addressesOf(const String& host, int port, int flags) {
    const addrinfo hints{.ai_flags = flags | AI_NUMERICSERV, .ai_socktype = SOCK_STREAM};
    addrinfo* list = nullptr;
    if (!isPort(port) || ::getaddrinfo(host.c_str(), std::to_string(port).c_str(), &hints, &list) != 0) return {};
    const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> owned(list, freeaddrinfo);
    std::vector<Address> addresses;
    for (auto* entry = list; entry; entry = entry->ai_next) {
        addresses.push_back(Address::of(*entry->ai_addr, entry->ai_addrlen));
    }
    return addresses;
}

// IPv4 has to come first: listenOnLoopback() takes the front address, and loopbackPort()
// recognises only 127.0.0.1.
std::vector<Address> loopbackAddresses(int port) {
    auto addresses = addressesOf("127.0.0.1", port, AI_NUMERICHOST);
    for (const auto& address : addressesOf("::1", port, AI_NUMERICHOST)) addresses.push_back(address);
    return addresses;
}

std::optional<int> loopbackPort(const Address& address) {
    sockaddr_in internet{};
    std::memcpy(&internet, &address.storage, sizeof internet);
    if (internet.sin_family != AF_INET || ntohl(internet.sin_addr.s_addr) != INADDR_LOOPBACK) return {};
    return ntohs(internet.sin_port);
}

/// A name that begins with a zero byte makes no file, and goes with its socket.
Address shortcutAddress(int port) {
    const String name = '\0' + (std::to_string(::getpid()) + ":" + std::to_string(port));
    sockaddr_un local{.sun_family = AF_UNIX};
    // The limit of 14 bytes keeps the address within a plain sockaddr, as which it is passed on.
    // Process 1234 and port 8080 give 10 bytes with the leading zero. The exact length matters,
    // since every byte counted belongs to such a name.
    const auto length = name.copy(local.sun_path, sizeof(sockaddr::sa_data));
    return Address::of(reinterpret_cast<const sockaddr&>(local), offsetof(sockaddr_un, sun_path) + length);
}

void switchOn(const Descriptor& socket, int level, int option) {
    const int on = 1;
    ::setsockopt(socket.get(), level, option, &on, sizeof on);
}

Descriptor openSocket(const Address& address) {
    Descriptor socket(::socket(address.storage.ss_family, SOCK_STREAM | SOCKET_FLAGS, 0));
    // Callers gather their messages themselves. Accepted sockets inherit the option.
    if (address.storage.ss_family != AF_UNIX) switchOn(socket, IPPROTO_TCP, TCP_NODELAY);
    return socket;
}

Descriptor listenOn(const Address& address) {
    auto socket = openSocket(address);
    // Lets a restarted server take its port again while old connections on it are still timing
    // out.
    switchOn(socket, SOL_SOCKET, SO_REUSEADDR);
    if (::bind(socket.get(), address.get(), address.size) != 0 || ::listen(socket.get(), SOMAXCONN) != 0) return {};
    return socket;
}

}  // namespace

// `size` bytes must be readable behind `address` and fit into the storage.
Address Address::of(const sockaddr& address, socklen_t size) {
    Address copy{.size = size};
    std::memcpy(&copy.storage, &address, size);
    return copy;
}

std::future<std::vector<Address>> lookUp(const String& host, int port) {
    std::promise<std::vector<Address>> promise;
    auto future = promise.get_future();
    if (auto known = host == "localhost" ? loopbackAddresses(port) : addressesOf(host, port, AI_NUMERICHOST);
        !known.empty()) {
        promise.set_value(std::move(known));
    } else {
        // The thread may outlive this call, so it owns copies of its input and the promise itself.
        // A caller who drops the future does not wait for the resolver, as one from std::async
        // would make it do.
        std::thread([host, port, promise = std::move(promise)]() mutable {
            promise.set_value(addressesOf(host, port, AI_ADDRCONFIG));
        }).detach();
    }
    return future;
}

Descriptor beginConnect(const Address& address) {
    auto socket = openSocket(address);
    // A non-blocking TCP connect normally reports EINPROGRESS, and its outcome shows later on the
    // socket.
    if (::connect(socket.get(), address.get(), address.size) != 0 && errno != EINPROGRESS) return {};
    return socket;
}

std::optional<Address> shortcutTo(const Address& address) {
    const auto port = loopbackPort(address);
    if (!port) return {};
    // A name that cannot be taken is in use. Asking by a connect would show the server a visitor.
    const auto shortcut = shortcutAddress(*port);
    const auto probe = openSocket(shortcut);
    // If the bind succeeds, nobody was listening, and the name is free again once the probe
    // closes.
    if (::bind(probe.get(), shortcut.get(), shortcut.size) == 0 || errno != EADDRINUSE) return {};
    return shortcut;
}

Descriptor listenOnLoopback(int port) {
    const auto addresses = loopbackAddresses(port);
    return addresses.empty() ? Descriptor() : listenOn(addresses.front());
}

Descriptor listenOnShortcut(int port) {
    return listenOn(shortcutAddress(port));
}

int portOf(const Descriptor& listener) {
    // getsockname() reads the size as the room it has, then overwrites it with the length used.
    Address address{.size = sizeof(sockaddr_storage)};
    ::getsockname(listener.get(), reinterpret_cast<sockaddr*>(&address.storage), &address.size);
    return loopbackPort(address).value_or(0);
}

Descriptor acceptFrom(const Descriptor& listener) {
    // On Linux an accepted socket does not inherit these flags from its listener, so they are
    // given anew.
    return Descriptor(::accept4(listener.get(), nullptr, nullptr, SOCKET_FLAGS));
}

}  // namespace ovri
