/*
 * Answers one HTTP request on each connection from a table of handlers. `welcome` makes a Visit
 * for a new client, `hear` gathers its bytes until head and body are complete and then writes the
 * whole response into `output`, and `poll` sends that off piece by piece and drops the visits
 * whose client has gone. So no handler waits for the network, and a long response takes several
 * turns of `poll`.
 */
#include "standin/HttpServer.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <utility>

#include "engine/log.h"

namespace ovri {

namespace {

constexpr int NOT_FOUND = 404;
constexpr int SERVER_ERROR = 500;
constexpr std::size_t REQUEST_LIMIT = 1024 * 1024;
/// Less than a socket takes on any machine, so a download lasts the same frames everywhere.
constexpr std::size_t BYTES_A_FRAME = 128 * 1024;
constexpr std::string_view END_OF_HEAD = "\r\n\r\n";

/// Takes the text up to the next `separator` off `rest`, and the separator too.
std::string_view takeUntil(std::string_view& rest, std::string_view separator) {
    const auto taken = rest.substr(0, rest.find(separator));
    // Without a separator `taken` is all of `rest`, and the min keeps the cut within it: `rest`
    // ends up empty.
    rest.remove_prefix(std::min(taken.size() + separator.size(), rest.size()));
    return taken;
}

String decodeFormText(std::string_view encoded) {
    String text(encoded);
    // Done before the decoding, since afterwards it would also change a plus that was sent as %2B.
    std::ranges::replace(text, '+', ' ');
    return percentDecode(text);
}

std::map<String, String> parseQuery(std::string_view query) {
    std::map<String, String> parameters;
    while (!query.empty()) {
        // `a=1&b` gives `a` the value 1 and `b` an empty one; a name that comes twice keeps its
        // last value.
        auto value = takeUntil(query, "&");
        const auto name = takeUntil(value, "=");
        parameters[decodeFormText(name)] = decodeFormText(value);
    }
    return parameters;
}

// Searches a lower-case copy, since header names may come in either case. Without the header
// `rest` runs empty and the length stays 0.
std::size_t contentLength(std::string_view head) {
    String lower(head);
    for (auto& letter : lower) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    std::string_view rest = lower;
    takeUntil(rest, "\r\ncontent-length: ");
    std::size_t length = 0;
    std::from_chars(rest.begin(), rest.end(), length);
    return length;
}

String encode(const HttpServer::Response& response) {
    String head = "HTTP/1.1 " + std::to_string(response.status) + " \r\nConnection: close\r\n";
    if (!response.location.empty()) head += "Location: " + response.location + "\r\n";
    return head + "Content-Length: " + std::to_string(response.body.size()) + String(END_OF_HEAD) + response.body;
}

}  // namespace

struct HttpServer::Visit {
    std::unique_ptr<TcpClient> client;
    String input;
    bool heard = false;
    String output;  // empty while there is no answer
    std::size_t sent = 0;
    std::size_t bytesAFrame = BYTES_A_FRAME;

    void sendMore() {
        // An empty output leaves the line open, which is how a silent path keeps its client
        // waiting.
        if (output.empty()) return;
        const auto taken = client->send(std::string_view(output).substr(sent, bytesAFrame));
        sent += taken.value_or(0);
        if (!taken || sent == output.size()) client->close();
    }
};

String HttpServer::Request::parameter(const String& name) const {
    const auto found = query.find(name);
    return found == query.end() ? "" : found->second;
}

HttpServer::HttpServer(int port) : _listener(port, [this](auto client) { welcome(std::move(client)); }) {}

HttpServer::~HttpServer() = default;

String HttpServer::url(std::string_view path) const {
    return "http://127.0.0.1:" + std::to_string(port()) + String(path);
}

void HttpServer::route(const String& path, Handler handler) {
    _routes[path] = std::move(handler);
}

void HttpServer::serve(const String& path, String body) {
    route(path, [body = std::move(body)](const Request&) { return Response{.body = body}; });
}

void HttpServer::setManner(const String& path, Manner manner) {
    _manners[path] = manner;
}

std::vector<String> HttpServer::takeJournal() {
    return std::exchange(_journal, {});
}

void HttpServer::poll() {
    for (const auto& visit : _visits) visit->sendMore();
    std::erase_if(_visits, [](const auto& visit) { return !visit->client->connected(); });
}

void HttpServer::welcome(std::unique_ptr<TcpClient> client) {
    // Held by pointer, so that the reference in the callback stays good when the vector grows.
    auto& visit = *_visits.emplace_back(std::make_unique<Visit>());
    visit.client = std::move(client);
    visit.client->setEvents({.data = [this, &visit](std::string_view bytes) { hear(visit, bytes); }});
}

void HttpServer::hear(Visit& visit, std::string_view bytes) {
    if (visit.heard) return;
    visit.input += bytes;
    if (visit.input.size() > REQUEST_LIMIT) return visit.client->close();
    std::string_view body = visit.input;
    auto head = takeUntil(body, END_OF_HEAD);
    // With no blank line yet, the head is the whole input; then, or while the body is short, more
    // bytes must come first.
    if (head.size() == visit.input.size() || body.size() < contentLength(head)) return;
    visit.heard = true;

    const String method(takeUntil(head, " "));
    auto target = takeUntil(head, " ");
    // Noted still encoded, and before the manner counts, so silent requests are in the journal
    // too.
    _journal.push_back(method + " " + String(target));
    const auto path = percentDecode(takeUntil(target, "?"));
    const auto manner = _manners.contains(path) ? _manners.at(path) : Manner::Proper;
    if (manner == Manner::Silent) return;

    auto response = answer({.method = method, .path = path, .query = parseQuery(target), .body = String(body)});
    if (tamper) tamper(response);
    visit.output = encode(response);
    if (manner == Manner::ByteByByte) visit.bytesAFrame = 1;
    // Cuts half the body and one byte more, while Content-Length still names it whole: of 10 bytes
    // 4 go out. With an empty body the head loses its last byte.
    if (manner == Manner::CloseInTheMiddle) visit.output.erase(visit.output.size() - response.body.size() / 2 - 1);
}

HttpServer::Response HttpServer::answer(const Request& request) const {
    const auto route = _routes.find(request.path);
    if (route == _routes.end()) return {.status = NOT_FOUND};
    // What goes out if the handler gives no response of its own.
    Response response{.status = SERVER_ERROR};
    // A copy, since a handler may replace its own route.
    guarded([&, handler = route->second] { response = handler(request); });
    return response;
}

}  // namespace ovri
