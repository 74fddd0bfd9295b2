#include <poll.h>

#include <array>
#include <cerrno>
#include <deque>

#include "engine/log.h"
#include "engine/loop.h"
#include "engine/net.h"
#include "engine/socket.h"

namespace ovri {

namespace {

constexpr std::size_t READ_SIZE = 64 * 1024;
/// A peer that floods us waits in the system's buffers and cannot hold up a frame.
constexpr std::size_t INBOX_LIMIT = 4 * 1024 * 1024;

bool wouldBlock() {
    return errno == EAGAIN || errno == EINTR;
}

bool hasPeer(const Descriptor& socket) {
    sockaddr peer{};
    socklen_t size = sizeof peer;
    return ::getpeername(socket.get(), &peer, &size) == 0;
}

/// Calls a copy, since a handler may replace itself.
template <class Function, class... Arguments>
void notify(Function handler, Arguments&&... arguments) {
    if (handler) guarded([&] { handler(std::forward<Arguments>(arguments)...); });
}

/// One attempt to reach a host: looks its name up, then tries its addresses in turn.
class Dialer {
public:
    enum class State { Trying, Connected, Failed };

    Dialer(const String& host, int port, double timeout)
        : _name(host + ":" + std::to_string(port)),
          _lookUp(lookUp(host, port)),
          _deadline(loop().elapsed() + timeout),
          _startFrame(loop().frame()) {
        _patience.renew();
        advance();
    }

    State advance() {
        if (_lookUp.valid()) {
            if (!isReady(_lookUp)) return State::Trying;
            for (const auto& address : _lookUp.get()) _addresses.push_back(address);
        }
        while (_socket || !_addresses.empty()) {
            if (!_socket) tryNextAddress();
            if (!_socket) continue;
            pollfd watch{.fd = _socket.get(), .events = POLLOUT};
            if (::poll(&watch, 1, 0) <= 0) return State::Trying;
            if (hasPeer(_socket)) return State::Connected;
            _socket = {};
        }
        return State::Failed;
    }

    bool underWay() { return advance() == State::Trying && _patience.lasts(); }
    /// How far an attempt of this very frame has come would depend on the machine.
    bool isNew() const { return _startFrame == loop().frame(); }
    bool isLate() const { return loop().elapsed() + TIME_TOLERANCE >= _deadline; }
    const String& name() const { return _name; }
    Descriptor takeSocket() { return std::move(_socket); }

private:
    void tryNextAddress() {
        const auto& address = _addresses.front();
        _socket = beginConnect(shortcutTo(address).value_or(address));
        _addresses.pop_front();
    }

    String _name;
    std::future<std::vector<Address>> _lookUp;
    std::deque<Address> _addresses;
    Descriptor _socket;
    double _deadline;
    UInt64 _startFrame;
    Patience _patience;
};

}  // namespace

class TcpClient::Link : public Poller, public std::enable_shared_from_this<Link> {
public:
    Events events;

    void setPollInterval(double seconds) {
        _pollInterval = seconds;
        _nextReport = std::min(_nextReport, loop().elapsed() + seconds);
    }

    void connect(const String& host, int port, double timeout) {
        close();
        _dialer.emplace(host, port, timeout);
        _nextReport = loop().elapsed();
    }

    void adopt(Descriptor socket) { _socket = std::move(socket); }
    bool connected() const { return static_cast<bool>(_socket); }

    std::optional<std::size_t> send(std::string_view bytes) {
        if (!_socket) return {};
        const auto count = ::send(_socket.get(), bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (count >= 0) return count;
        if (wouldBlock()) return 0;
        // The peer's last words may say why it left: the sender must not give up before they are reported.
        receive();
        if (!_inbox.empty()) return 0;
        return {};
    }

    void close() {
        _dialer.reset();
        _socket = {};
        _inbox.clear();
        _peerLeft = false;
    }

    void poll() override {
        const auto alive = shared_from_this();
        if (_socket) receive();
        if (!takeTurn()) return;
        if (_dialer) {
            reportAttempt();
        } else {
            reportArrivals();
        }
    }

    bool underWay() override {
        // Makes room for a sender of this process that has more than the socket holds.
        if (_socket) receive();
        return _dialer && _dialer->underWay();
    }

private:
    /// Keeps the interval on average, although frames don't divide it.
    bool takeTurn() {
        const double time = loop().elapsed();
        if (time + TIME_TOLERANCE < _nextReport || (_dialer && _dialer->isNew())) return false;
        _nextReport += _pollInterval;
        if (_nextReport < time) _nextReport = time + _pollInterval;
        return true;
    }

    void receive() {
        std::array<char, READ_SIZE> buffer;
        while (!_peerLeft && _inbox.size() < INBOX_LIMIT) {
            const auto count = ::recv(_socket.get(), buffer.data(), buffer.size(), 0);
            if (count < 0 && wouldBlock()) return;
            if (count > 0) _inbox.append(buffer.data(), count);
            _peerLeft = count <= 0;
        }
    }

    void reportAttempt() {
        const auto state = _dialer->advance();
        if (state == Dialer::State::Connected) {
            _socket = _dialer->takeSocket();
            _dialer.reset();
            notify(events.connected);
        } else if (state == Dialer::State::Failed || _dialer->isLate()) {
            // Not through the log function, which may want to send the line.
            consoleLine("Cannot connect to " + _dialer->name());
            close();
            notify(events.failed);
        }
    }

    void reportArrivals() {
        if (!_inbox.empty()) notify(events.data, std::exchange(_inbox, {}));
        // A handler that has closed the connection has also cleared this flag.
        if (!_peerLeft) return;
        close();
        notify(events.closed);
    }

    std::optional<Dialer> _dialer;
    Descriptor _socket;
    String _inbox;
    bool _peerLeft = false;
    double _pollInterval = 0;
    double _nextReport = 0;
};

TcpClient::TcpClient() : _link(std::make_shared<Link>()) {}

TcpClient::~TcpClient() {
    close();
}

void TcpClient::setEvents(Events events) {
    _link->events = std::move(events);
}

void TcpClient::setPollInterval(double seconds) {
    _link->setPollInterval(seconds);
}

void TcpClient::connect(const String& host, int port, double timeout) {
    _link->connect(host, port, timeout);
}

bool TcpClient::connected() const {
    return _link->connected();
}

std::optional<std::size_t> TcpClient::send(std::string_view bytes) {
    return _link->send(bytes);
}

void TcpClient::close() {
    _link->close();
}

class TcpServer::Listener : public Poller, public std::enable_shared_from_this<Listener> {
public:
    Listener(int port, Accepted accepted)
        : _accepted(std::move(accepted)), _loopback(listenOnLoopback(port)), _port(portOf(_loopback)) {
        if (_loopback) {
            _shortcut = listenOnShortcut(_port);
        } else {
            consoleLine("Cannot listen on port " + std::to_string(port));
        }
    }

    int port() const { return _port; }

    void close() {
        _shortcut = {};
        _loopback = {};
    }

    void poll() override {
        const auto alive = shared_from_this();
        acceptAll(_shortcut);
        acceptAll(_loopback);
    }

private:
    void acceptAll(const Descriptor& listener) {
        while (auto socket = acceptFrom(listener)) {
            auto client = std::make_unique<TcpClient>();
            client->_link->adopt(std::move(socket));
            guarded([&] { _accepted(std::move(client)); });
        }
    }

    Accepted _accepted;
    Descriptor _loopback;
    int _port;
    Descriptor _shortcut;
};

TcpServer::TcpServer(int port, Accepted accepted) : _listener(std::make_shared<Listener>(port, std::move(accepted))) {}

TcpServer::~TcpServer() {
    _listener->close();
}

int TcpServer::port() const {
    return _listener->port();
}

}  // namespace ovri
