#pragma once

#include <optional>
#include <string_view>

#include "engine/digest.h"
#include "engine/job.h"
#include "engine/types.h"

namespace ovri {

/// A TCP connection that never blocks. Its events come only from the loop, and a handler may end or replace it.
class TcpClient {
public:
    struct Events {
        Callback connected;
        Callback failed;
        std::function<void(std::string_view bytes)> data;  // all bytes since the last time
        Callback closed;                                   // after the last data
    };

    TcpClient();
    ~TcpClient();
    TcpClient(const TcpClient&) = delete;
    TcpClient& operator=(const TcpClient&) = delete;

    void setEvents(Events events);
    /// How often events are looked for; every frame unless set.
    void setPollInterval(double seconds);

    /// Returns at once. The time-out counts on the loop's clock.
    void connect(const String& host, int port, double timeout = 2.0);
    bool connected() const;
    /// The number of bytes taken, perhaps fewer than given; nothing when the connection is broken.
    std::optional<std::size_t> send(std::string_view bytes);
    /// Silent; also ends a pending connect.
    void close();

private:
    friend class TcpServer;
    class Link;

    Ref<Link> _link;  // shared with a running event
};

/// Accepts connections on the loopback address, for the stand-in servers. Between it and the clients of its own
/// process bytes arrive the moment they are sent, so a script sees the same frames on every machine.
class TcpServer {
public:
    using Accepted = std::function<void(std::unique_ptr<TcpClient>)>;

    /// Port 0 takes a free one.
    TcpServer(int port, Accepted accepted);
    ~TcpServer();
    TcpServer(const TcpServer&) = delete;
    TcpServer& operator=(const TcpServer&) = delete;

    /// 0 if it could not listen.
    int port() const;

private:
    class Listener;

    Ref<Listener> _listener;  // shared with a running event
};

struct HttpRequest {
    enum class Method { Get, Post };

    String url;
    Method method = Method::Get;  // a POST has an empty body
    // A download: the body goes to this file below the writable path, once complete. It fails if it is longer than
    // Files::roomForDownload().
    String saveAs;
    double timeout = 30;  // seconds without data, on the loop's clock
};

struct HttpResult {
    bool ok = false;
    int status = 0;
    String body;
    String error;
};

/// Only http and https. The result is ok for a complete answer with a status of 200 to 299.
Job http(const HttpRequest& request, JobProgress progress, std::function<void(const HttpResult&)> done);

/// Unpacks beside `folder` and moves the result in whole; files that were there and are not in the archive stay.
/// Absolute names, ".." and links are refused, and so is more than Files::roomForDownload(). After any failure, or a
/// kill and finishUnzip(), the folder is as it was. Both paths lie below the writable path.
Job unzip(const String& file, const String& folder, JobProgress progress, std::function<void(bool ok)> done);

/// Before the first look into a folder that unzip() has written: a kill may have left it under another name, and
/// beside it what takes the room of the next try.
void finishUnzip(const String& folder);

}  // namespace ovri
