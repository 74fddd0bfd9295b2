#pragma once

#include <map>
#include <string_view>
#include <vector>

#include "engine/loop.h"
#include "engine/net.h"

namespace ovri {

/// A small web server on the loop of whoever makes it, for the stand-in login, update and trace services.
/// It answers one request on each connection, and can be told to do that badly.
class HttpServer : private Poller {
public:
    struct Request {
        String method;
        String path;
        std::map<String, String> query;  // decoded
        String body;

        /// Empty if the query lacks it.
        String parameter(const String& name) const;
    };

    struct Response {
        int status = 200;
        String body;
        String location;  // where a redirect leads
    };

    enum class Manner { Proper, Silent, ByteByByte, CloseInTheMiddle };

    using Handler = std::function<Response(const Request&)>;

    /// Port 0 takes a free one.
    explicit HttpServer(int port = 0);
    ~HttpServer() override;

    int port() const { return _listener.port(); }
    /// "http://127.0.0.1:PORT" and the path.
    String url(std::string_view path = {}) const;

    /// Replaces what the path answered before. Paths without a route answer 404.
    void route(const String& path, Handler handler);
    /// A route that always gives the same bytes.
    void serve(const String& path, String body);
    /// How later requests for the path are answered.
    void setManner(const String& path, Manner manner);

    /// May change every response before it leaves.
    std::function<void(Response&)> tamper;

    /// The requests since the last time: "METHOD PATH?QUERY".
    std::vector<String> takeJournal();

private:
    struct Visit;

    void poll() override;
    void welcome(std::unique_ptr<TcpClient> client);
    void hear(Visit& visit, std::string_view bytes);
    Response answer(const Request& request) const;

    std::map<String, Handler> _routes;
    std::map<String, Manner> _manners;
    std::vector<String> _journal;
    std::vector<std::unique_ptr<Visit>> _visits;
    TcpServer _listener;
};

}  // namespace ovri
